/**
 * Chinese texts that ask the user to accept the terms of use.
 */
export const appUsage = {
  agree_label: '我同意',
  reject_label: '不同意',
  alert_title: '使用條款',
  alert_message: '在使用此應用程式之前，請先同意應用程式使用條款。',
  alert_button: '確定',
}
