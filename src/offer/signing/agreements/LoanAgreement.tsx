import { ROUTES } from '@/core/tables/routes'
import { LoanConsent } from './LoanConsent'

/** Shows the loan agreement. The borrower has to listen to the first 30 seconds of its recording. */
export const LoanAgreement = () => (
  <LoanConsent agreementName="loanAgreement" counter={30} nextRoute={ROUTES.BorrowerDeclaration} />
)
