import { ROUTES } from '@/core/tables/routes'
import { LoanConsent } from './LoanConsent'

/** The first half minute of its recording has to be heard. */
export const LoanAgreement = () => (
  <LoanConsent agreementName="loanAgreement" counter={30} nextRoute={ROUTES.BorrowerDeclaration} />
)
