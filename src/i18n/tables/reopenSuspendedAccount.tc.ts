/*
 * Holds the Traditional Chinese texts for suspended accounts; the keys match the English table,
 * because `t` never falls back to English.
 */
import { HOTLINE_SPACED } from './lender'

/**
 * The hotline is part of the text from loading on, not a placeholder.
 */
export const reopenSuspendedAccount = {
  text: `你的戶口已被暫時鎖定，如需協助，請致電客戶服務熱線 ${HOTLINE_SPACED}。`,
  button_text: '你的戶口已被暫時鎖定，請申請重啟戶口。',
  process: `正在處理你的申請，如有任何查詢，請致電 ${HOTLINE_SPACED}。`,
  not_activate: `你的戶口尚未啟用，如有任何查詢，請致電 ${HOTLINE_SPACED}。`,
  popup_title: '戶口未能運作',
  popup_text: '你的戶口已被暫時鎖定，請申請重啟戶口。',
  popup_confirm_button: '立即重啟',
  popup_cancel_button: '現在不要',
}
