/*
 * Holds the English texts for an account that is suspended or not yet activated, and for the popup
 * that asks to re-open it.
 */
import { HOTLINE_SPACED } from './lender'

/**
 * Three texts take in the hotline when this module loads, so callers of `t` pass no phone number.
 */
export const reopenSuspendedAccount = {
  text: `Your account is temporarily suspended. If you need any assistance, please call our Customer Service Hotline at ${HOTLINE_SPACED}.`,
  button_text: 'Your Zolva account is temporarily suspended. Please request to re-open it.',
  process: `Your request is being processed. If you have any enquiries, please call ${HOTLINE_SPACED}.`,
  not_activate: `Your Zolva account is not activated. If you have any enquiries, please call ${HOTLINE_SPACED}.`,
  popup_title: 'ACCOUNT SUSPENDED',
  popup_text: 'Your Zolva account is temporarily suspended. Please request to re-open it.',
  popup_confirm_button: 'REQUEST TO RE-OPEN',
  popup_cancel_button: 'NOT NOW',
}
