/*
 * Holds the English texts for changing a password: the labels, the hints on what a password may
 * contain, the errors and the offer of a later reminder. The hotline in `password_do_not_match` is
 * inserted from the lender's constants as the module loads.
 */
import { HOTLINE_SPACED } from './lender'

/**
 * The 6 to 30 characters, the allowed symbols and the 90 days are plain words without
 * placeholders. If one of them changes, the text must be edited in both languages.
 */
export const changePassword = {
  title: 'CHANGE PASSWORD',
  notice:
    '*Please change your password regularly for optimal online security purpose. We will remind you to change your password periodically.',
  current_password: 'Current Password',
  new_password: 'New Password',
  invalid_password: 'Please enter New Password',
  error_current_password: 'Please enter Current Password',
  password_6_30: '6 - 30 characters',
  password_type: "Numbers/alphabets/special symbols @_-'.",
  re_enter_new_password: 'Re-enter new password',
  re_enter_new_password_error: 'Please re-enter New Password',
  password_do_not_match_title: 'INVALID PASSWORD',
  password_do_not_match: `The password you entered is incorrect. Please re-enter. If you need any assistance, please call our Customer Service Hotline at ${HOTLINE_SPACED}.`,
  use_new_password: 'Please use new password',
  new_password_cannot_equal_current_password:
    'The New Password must be different from the Current Password. Please re-enter.',
  successful_message: '✔ Password has been reset successfully',
  confirm: 'Confirm',
  remind_me_later: 'Remind me 90 days later',
  ok: 'OK, I GOT IT',
}
