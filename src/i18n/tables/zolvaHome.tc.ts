/*
 * Holds the Traditional Chinese texts of the home screen, under the same keys as the English
 * table.
 */
import { HOTLINE_SPACED } from './lender'

/**
 * Placeholders are filled by name, so their order may differ between languages: here `{{phone}}`
 * comes before `{{staffName}}`, in English after it. The names themselves must stay the same, or
 * the placeholder remains in the text.
 */
export const zolvaHome = {
  auto_pay: '自動轉賬',
  loan_application: '快申請',
  members_get_members: '會員推薦',
  increase_credit_limit: '提高信用額',
  repayment_qr_code: '繳費二維碼',
  account_details: '戶口詳情',
  transfer_record: '交易紀錄',
  e_statement: '電子月結單',
  greeting: '歡迎回來 ',
  last_login: '上次登入: ',
  acc_no: '戶口號碼',
  available_credit_limit: '可用信用額',
  detail: '戶口詳情',
  account_settings: '戶口設定',
  fund_transfer: '轉賬金額',
  loan_application_in_progress: '貸款申請處理中...',
  app_exist_message:
    '你已在較早前遞交了申請，當有新的貸款進度時，我們將以短訊及電郵通知你。如有任何疑問，你亦可致電 {{phone}} 與貸款主任 {{staffName}} 聯絡。',
  app_exist_message_no_follower:
    '你已在較早前遞交了申請，當有新的貸款進度時，我們將以短訊及電郵通知你。如有任何疑問，你亦可致電 {{phone}} 與客戶服務主任 聯絡。',
  i_got_it: '我知道了',
  check_my_status: '查看貸款進度',
  suspended_popup_desc: `你的戶口已被暫時鎖定，如需協助，請致電客戶服務熱線 ${HOTLINE_SPACED}。`,
  suspended_popup_title: '戶口未能運作',
  ok_got_it: '我知道了',
  applied: '已申請',
}
