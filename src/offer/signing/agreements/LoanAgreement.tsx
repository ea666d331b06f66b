import { ROUTES } from '@/core/tables/routes'
import { LoanConsent } from './LoanConsent'

/** The loan agreement, whose first half minute has to be heard. */
export const LoanAgreement = () => (
  <LoanConsent agreementName="loanAgreement" counter={30} nextRoute={ROUTES.BorrowerDeclaration} />
)
