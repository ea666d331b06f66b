import { resetIdvState } from '@/application/idvSlice'
import { showAlert } from '@/core/alerts'
import type { Failure } from '@/core/gateway/answers'
import { navigate, popTo, replace } from '@/core/navigation'
import { resetOtp } from '@/core/otpSlice'
import { store } from '@/core/store'
import { STATUS_ERRORS } from '@/core/tables/resultCodes'
import { ROUTES } from '@/core/tables/routes'
import { showTimeoutDialog } from '@/shared/flow/sessionDialogs'

/**
 * Leaves the application for the home screen, for example because the session has expired. Resets the `idv` and `otp`
 * slices. The forms stay until the next application begins.
 */
export function onTimeout() {
  store.dispatch(resetIdvState())
  store.dispatch(resetOtp())
  navigate(ROUTES.HomeScreen)
}

/**
 * Shows an alert that the system is busy, after a request of the identity check has failed. Its button starts the check
 * again. With `canStay`, the alert can also be closed. If the session has expired, a dialog shows that instead, and
 * then the application ends.
 */
export function idvErrorHandling({ error }: Failure, { canStay = false } = {}) {
  if (error === STATUS_ERRORS.INVALID_TOKEN) return showTimeoutDialog({ onConfirm: onTimeout })
  // Shown even if the HTTP client has shown an alert, because only this one's button leads on.
  showAlert({ message: 'common:SERVER_ERROR' }, { primaryBtnOnClick: restartIdentityCheck, showCloseIcon: canStay })
}

/**
 * Closes everything above the tutorial first, such as the upload screen and its alerts. Then replaces the tutorial.
 */
function restartIdentityCheck() {
  popTo(ROUTES.HkidTutorial)
  replace(ROUTES.HkidSelection, { allowBack: false })
}
