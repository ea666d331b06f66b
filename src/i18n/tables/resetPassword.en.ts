/*
 * Holds the English labels, input errors and success message for replacing a current password with
 * a new one.
 */
import { HOTLINE_SPACED } from './lender'

/**
 * These texts only describe the rules, such as '6 - 30 characters'; nothing here checks a
 * password, so a changed limit needs a new text as well. The hotline in
 * `current_password_not_match` is fixed when the module loads.
 */
export const resetPassword = {
  title: 'Reset Password',
  current_password: 'Current Password',
  new_password: 'New Password',
  invalid_password: 'Invalid Password',
  error_current_password: 'Please enter Current Password',
  password_6_30: '6 - 30 characters',
  password_type: 'numbers/alphabets/special symbols',
  re_enter_new_password: 'Please re-enter New Password',
  re_new_password: 'Re-enter new password',
  password_do_not_match: 'Passwords do not match, please re-enter',
  use_new_password: 'Please use new password',
  new_password_cannot_equal_current_password:
    'The New Password must be different from the current password. Please re-enter.',
  successful_message: 'Password has been reset successfully',
  current_password_not_match: `The password you entered is incorrect. Please re-enter. If you need any assistance, please call our Customer Service Hotline at ${HOTLINE_SPACED}.`,
  re_password: 'Confirm New Password',
  error_new: 'Please enter New Password',
}
