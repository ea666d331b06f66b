/**
 * Holds the Traditional Chinese promo code texts, under the English keys.
 */
export const promotions = {
  form_header: '你有優惠碼嗎?',
  form_promo_label: '優惠碼',
  form_error_invalid_promo: '優惠碼不正確',
  skip_promo: '略過，我沒有優惠碼',
}
