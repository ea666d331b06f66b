/*
 * Holds the English texts for changing a loan request, from the current offer and the new amount
 * and term to the message once it is done. The hotline in `hint` is inserted from the lender's
 * constants as the module loads.
 */
import { CONTACT_HOTLINE_SPACED } from './lender'

/**
 * A key that is added or renamed here needs the same change in Chinese, as a test compares the
 * keys of both languages. The `\n` in `displayField` is a line break.
 */
export const changeLoanRequest = {
  installment_credit_heading: 'Change Loan Information',
  installment_credit_subtitle: 'Current Loan Offer',
  installment_credit_sum: 'Loan Amount',
  installment_credit_date: 'No. of Instalment(s)',
  installment_credit_monthlyInstallment: 'Monthly Instalment',
  installment_credit_loanAmounts: 'How much do you need?',
  installment_credit_repay: 'How long do you want to repay?',
  installment_credit_submit: 'Confirm & Submit',
  installment_credit_months: 'Months',
  installment_credit_message:
    'Your loan has been approved and will be transferred immediate after confirmation. Are you sure you want to quit now?',
  changeLoanRequestCompleted: 'Change Loan Request Completed',
  displayField: 'You have updated your loan request \n successfully.',
  subhead: 'Once we have the approval results, we will notify you by SMS and e-mail.',
  referenceNo: 'Reference No.',
  hint: `We may contact you if necessary. Should you have any enquiries, please contact our Customer Service Hotline at ${CONTACT_HOTLINE_SPACED}.`,
  back: 'Back to Home',
  current_loan_request: 'Current Offer',
  new_loan_request: 'New Request',
}
