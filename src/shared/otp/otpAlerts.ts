import { showAlert } from '@/core/alerts'

const confirm = { primaryBtnTitle: 'common:confirm' } as const

/** Shows an alert that the system is busy. */
export const showOtpFailure = () =>
  showAlert({ header: 'common:ALERT.TITLE_ALERT', message: 'common:SERVER_ERROR', ...confirm })

/** Shows an alert that too many one-time passwords were requested. */
export const showTooManyOtpsAlert = () =>
  showAlert({ header: 'common:TRY_LATER_TITLE', message: 'common:TRY_LATER', ...confirm })

/**
 * Shows an alert that the last one-time password was requested too recently. The older gateway interface has its own
 * text for this.
 */
export const showOtpRetryAlert = () =>
  showAlert({ header: 'common:just_a_second', message: 'common:please_retry', ...confirm })

/** Shows an alert that the mobile number is invalid. */
export const showWrongNumberAlert = () =>
  showAlert({ message: 'mobileVerification:form_error_invalid_mobile_format', ...confirm })
