import { showAlert } from '@/core/alerts'

const confirm = { primaryBtnTitle: 'common:confirm' } as const

export const tellFailure = () =>
  showAlert({ header: 'common:ALERT.TITLE_ALERT', message: 'common:SERVER_ERROR', ...confirm })

export const askToWait = () => showAlert({ header: 'common:TRY_LATER_TITLE', message: 'common:TRY_LATER', ...confirm })

/** The older interface has words of its own for it. */
export const askToRetry = () =>
  showAlert({ header: 'common:just_a_second', message: 'common:please_retry', ...confirm })

export const tellWrongNumber = () =>
  showAlert({ message: 'mobileVerification:form_error_invalid_mobile_format', ...confirm })
