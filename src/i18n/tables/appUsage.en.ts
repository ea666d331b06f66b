/**
 * English texts that ask the user to accept the terms of use.
 */
export const appUsage = {
  agree_label: 'I Agree',
  reject_label: 'Reject',
  alert_title: 'TERMS OF USE',
  alert_message: 'Please accept the terms of use before starting to use the app.',
  alert_button: 'CONFIRM',
}
