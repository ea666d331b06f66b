import { CONTACT_HOTLINE_SPACED } from './lender'

export const loanApplicationThankYou = {
  your_identity_verification: 'Your identity verification has been completed.',
  your_reference_no: 'Your Reference No.:',
  loan_application_is_under_review: `Your loan application is under review, and we will notify you by SMS and e-mail once the approval results are released. Should you have any enquiries, please contact our Customer Service Hotline at ${CONTACT_HOTLINE_SPACED}.`,
  return_to_home_page: 'Return to Home page',
}
