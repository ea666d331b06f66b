export const loanConfirmation = {
  i_agree_to: 'I agree to...',
  information_of_third_party: 'Declaration on Disclosure of the\n Information of Third Party',
  direct_debit_authorisation: 'Terms and Conditions for Direct Debit\n Authorisation',
  loan_agreement: 'Loan Agreement',
  declaration_by_the_borrower: 'Declaration by the Borrower',
  borrower_promise:
    'I {{borrowerName}} hereby sign the loan agreement of {{agreementType}} by clicking “I Read & Agree” box herein and have agreed to be legally bound by its terms.',
  warning_prompt:
    'If repay the existing loan in full, the relevant amount will be calculated until the date of advance.',
  i_read_agree: 'I Read & Agree',
  cancel: 'Cancel',
  form_error_loan_acc_empty: 'Please enter Loan Account No.',
  time_limit_msg:
    'Please read and listen "Declaration by the Borrower" (taking around 3 minutes). After completion, click "I Agree" to continue loan confirmation procedure.',
  revolving_loan: 'Revolving Loan',
  installment_loan: 'Installment Loan',
  LN_AGMT1: 'Loan Agreement',
  invalid_popup: {
    title: 'INFORMATION NOT MATCH',
    message: 'The information you entered is incorrect. Please re-enter.',
    primary_btn: 'OK, I GOT IT',
    secondary_btn: 'CALL CS HOTLINE',
  },
  loan_completed_content:
    'Your loan money will be deposited to your designated bank account soon. Tallyra, by your side every day!',
  loan_completed_title: 'Your Loan Agreement is confirmed. Please mark down your reference no. for your record.',
  form_error_invalid_loan_acc_length: 'Loan Account No. should be 11 digits',
}
