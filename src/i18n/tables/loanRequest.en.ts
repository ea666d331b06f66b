export const loanRequest = {
  how_much_loan_amount_title: 'How much do you need?',
  form_error_invalid_amount_format: 'Please fill in digits',
  form_error_invalid_amount: 'Please enter Loan Amount Required',
  form_error_invalid_amount_min: 'Minimum Loan Amount is HK${{amount}}',
  form_error_invalid_amount_max: 'Maximum Loan Amount is HK${{amount}}',
  how_long_repay_title: 'How long do you want to repay?',
  month_unit: 'Months',
  others: 'Others',
  form_error_invalid_tenor_format: 'Please fill in digits',
  form_error_invalid_tenor: 'Please select Repayment Terms',
  form_error_invalid_tenor_min: 'Minimum Repayment Terms is {{month}} months',
  form_error_invalid_tenor_max: 'Maximum Repayment Terms is {{month}} months',
}
