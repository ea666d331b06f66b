/**
 * English texts for when the bank account is confirmed and the agreement still needs signing.
 */
export const accountConfirmed = {
  bank_account_confirmed: 'Bank Account Confirmed',
  one_more_step_to_go: 'One more step to go. Sign the agreement and get your cash transferred instantly!',
}
