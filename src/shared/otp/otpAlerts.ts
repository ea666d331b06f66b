import { showAlert } from '@/core/alerts'

const confirm = { primaryBtnTitle: 'common:confirm' } as const

/** Shows an alert that the system is busy, after a request about a one-time password has failed. */
export const showOtpFailure = () =>
  showAlert({ header: 'common:ALERT.TITLE_ALERT', message: 'common:SERVER_ERROR', ...confirm })

/** Asks the customer to try again in a minute, after too many one-time passwords were requested. */
export const showTooManyOtpsAlert = () =>
  showAlert({ header: 'common:TRY_LATER_TITLE', message: 'common:TRY_LATER', ...confirm })

/**
 * Shows an alert that the customer has to wait a minute before they request another one-time password. Only the older
 * gateway interface reports this.
 */
export const showOtpRetryAlert = () =>
  showAlert({ header: 'common:just_a_second', message: 'common:please_retry', ...confirm })

/** Shows an alert that the mobile number is invalid. */
export const showWrongNumberAlert = () =>
  showAlert({ message: 'mobileVerification:form_error_invalid_mobile_format', ...confirm })
