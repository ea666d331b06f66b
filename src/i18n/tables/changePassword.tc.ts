/*
 * Holds the Chinese texts for changing a password, under the same keys and with the same hotline
 * constant as in English.
 */
import { HOTLINE_SPACED } from './lender'

/**
 * The length, the symbols and the 90 days are written out here too, so edit them along with the
 * English ones.
 */
export const changePassword = {
  title: '更改密碼',
  notice: '*為了更有效保障閣下使用電子網絡服務之安全，請定期更改密碼。我們會定期作出提示，提醒閣下更改密碼。',
  current_password: '現有密碼',
  new_password: '新密碼',
  invalid_password: '請輸入新密碼',
  error_current_password: '請輸入現有密碼',
  password_6_30: '6 - 30 字元',
  password_type: "數字、英文字母，或特殊符號@_-'. ",
  re_enter_new_password: '再次輸入新密碼 *',
  re_enter_new_password_error: '請再次輸入新密碼',
  password_do_not_match_title: '密碼不正確',
  password_do_not_match: `你所輸入的密碼並不正確，請重新輸入。如需協助，請致電客戶服務熱線 ${HOTLINE_SPACED}。`,
  use_new_password: '請使用新密碼',
  new_password_cannot_equal_current_password: '新密碼必須與現有密碼不同，請重新輸入。',
  successful_message: '✔ 已成功重設密碼',
  confirm: '確認',
  remind_me_later: '90日後再提醒我',
  ok: '我知道了',
}
