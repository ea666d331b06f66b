/**
 * Holds the English texts of a form for a promo code.
 */
export const promotions = {
  form_header: 'Do you have Promo Code?',
  form_promo_label: 'Promo Code',
  form_error_invalid_promo: 'Promo Code is invalid',
  skip_promo: "I don't have one, skip it",
}
