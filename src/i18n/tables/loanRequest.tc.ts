export const loanRequest = {
  how_much_loan_amount_title: '你需要的貸款額?',
  form_error_invalid_amount_format: '請以數字輸入',
  form_error_invalid_amount: '請輸入申請貸款額',
  form_error_invalid_amount_min: '最低貸款額為HK${{amount}}',
  form_error_invalid_amount_max: '最高貸款額為HK${{amount}}',
  how_long_repay_title: '你想分幾期還款?',
  month_unit: '個月',
  others: '其他',
  form_error_invalid_tenor_format: '請以數字輸入',
  form_error_invalid_tenor: '請選擇還款期',
  form_error_invalid_tenor_min: '最短還款期為{{month}}個月',
  form_error_invalid_tenor_max: '最長還款期為{{month}}個月',
}
