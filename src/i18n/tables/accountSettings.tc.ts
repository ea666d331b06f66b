/**
 * Chinese texts for the account settings, under the same keys as in English.
 */
export const accountSettings = {
  title: '戶口設定',
  logout_confirm_button: '是的，我想登出',
  logout_cancel_button: '現在不要',
  logout_header: '確定登出嗎?',
  logout_message: '你確定現在要登出嗎?',
  add_email: '新增電郵',
  logout: '登出',
  guide_button: '我知道了',
  repayment_guide_text: '「分期貸款、循環貸款」，還款詳情一覽無遺！',
}
