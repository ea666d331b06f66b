export const expense = {
  form_instalmentHeader: '除本公司的供款外，你的每月還款開支為多少?',
  form_essentialHeader: '你的每月基本生活開支為多少?',
  form_maxessentialErr: '最高基本生活開支為HK${{amount}}',
  form_digitsErr: '請以數字輸入',
  form_essentialLivingErr: '請輸入每月必要生活開支',
  form_maxRepaymenterr: '最高還款支出為HK${{amount}}',
  form_repaymentExpensesErr: '請輸入每月貸款總供款額',
  bubble_message: '例如食飯、搭車、水電費等開支',
}
