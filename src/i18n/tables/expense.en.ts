export const expense = {
  form_instalmentHeader: 'Except for the instalment made by our company, how much do you need to repay monthly?',
  form_essentialHeader: 'How much do you spend on essential living monthly?',
  form_maxessentialErr: 'Maximum Essential Living Expense is HK${{amount}}',
  form_digitsErr: 'Please fill in digits',
  form_essentialLivingErr: 'Please enter Monthly Essential Living Expenses',
  form_maxRepaymenterr: 'Maximum Repayment Amount is HK${{amount}}',
  form_repaymentExpensesErr: 'Please enter Total Monthly Loan Repayment Amount',
  bubble_message: 'E.g. your spending on food & travel & utilities',
}
