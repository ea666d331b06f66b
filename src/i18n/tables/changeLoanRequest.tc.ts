/*
 * Holds the Chinese texts for changing a loan request, under the same keys as in English. The
 * hotline comes from the same constant as there, so both languages show the same number.
 */
import { CONTACT_HOTLINE_SPACED } from './lender'

export const changeLoanRequest = {
  installment_credit_heading: '更改貸款資料',
  installment_credit_subtitle: '現有批核結果',
  installment_credit_sum: '貸款金額',
  installment_credit_date: '還款期',
  installment_credit_monthlyInstallment: '每月供款額',
  installment_credit_loanAmounts: '你需要的貸款額?',
  installment_credit_repay: '你想分幾期還款?',
  installment_credit_submit: '確認 & 提交',
  installment_credit_months: '個月',
  installment_credit_message: '你的貸款已批核,確認後將即時轉帳,你仍要退出嗎?',
  changeLoanRequestCompleted: '已更改貸款資料',
  displayField: '你已成功更改你的貸款資料。',
  subhead: '當批核完成後，貸款結果會透過短信及電郵通知你。',
  referenceNo: '參考編號',
  hint: `如你有任何問題，請致電話${CONTACT_HOTLINE_SPACED} 與客戶服務主任聯絡。`,
  back: '返回主頁',
  current_loan_request: '批核結果',
  new_loan_request: '全新貸款要求',
}
