import { CONTACT_HOTLINE_SPACED } from './lender'

export const loanApplicationThankYou = {
  your_identity_verification: '你的身份驗證已經完成',
  your_reference_no: '你的參考編號:',
  loan_application_is_under_review: `我們正在審批你的貸款申請，當有批核結果時，我們會以短訊或電話通知你。如有任何查詢，請致電客戶服務熱線 ${CONTACT_HOTLINE_SPACED}。`,
  return_to_home_page: '返回主頁',
}
