/*
 * Holds the Traditional Chinese texts for replacing a current password with a new one.
 */
import { HOTLINE_SPACED } from './lender'

/**
 * A key may contain a hyphen if it is quoted, but not a dot, because `t` splits the path at dots
 * and would look for a nested table.
 */
export const resetPassword = {
  title: '重設密碼',
  current_password: '現有密碼',
  new_password: '新密碼',
  invalid_password: '密碼不正確',
  error_current_password: '請輸入現有密碼',
  password_6_30: '6-30位',
  password_type: "數字、英文字母，或特殊符號@_-'. ",
  re_enter_new_password: '請再次輸入新密碼',
  re_new_password: '重新輸入新密碼',
  password_do_not_match: '密碼不相符，請重新輸入',
  use_new_password: '請使用新密碼',
  new_password_cannot_equal_current_password: '新密碼必須與現有密碼不同，請重新輸入。',
  successful_message: '已成功重設密碼',
  current_password_not_match: `你所輸入的密碼並不正確，請重新輸入。如需協助，請致電客戶服務熱線 ${HOTLINE_SPACED}。`,
  re_password: '確認新密碼',
  error_new: '請輸入新密碼',
  'password_6_30-30': '6 - 30 字元',
}
