import { resetIdvState } from '@/application/idvSlice'
import { showAlert } from '@/core/alerts'
import type { Failure } from '@/core/gateway/answers'
import { navigate, popTo, replace } from '@/core/navigation'
import { resetOtp } from '@/core/otpSlice'
import { store } from '@/core/store'
import { STATUS_ERRORS } from '@/core/tables/resultCodes'
import { ROUTES } from '@/core/tables/routes'
import { showTimeoutDialog } from '@/shared/flow/sessionDialogs'

/** The application ends here, as after a session that has expired, and home opens. */
export function onTimeout() {
  store.dispatch(resetIdvState())
  store.dispatch(resetOtp())
  navigate(ROUTES.HomeScreen)
}

/**
 * Tells that an identity check came to nothing. The applicant chooses anew how to be identified, or stays where that
 * makes sense.
 */
export function idvErrorHandling({ error }: Failure, { canStay = false } = {}) {
  if (error === STATUS_ERRORS.INVALID_TOKEN) return showTimeoutDialog({ onConfirm: onTimeout })
  // Shown even if the client has told of it, because this button leads on.
  showAlert({ message: 'common:SERVER_ERROR' }, { primaryBtnOnClick: chooseAnew, showCloseIcon: canStay })
}

/** Nothing of the attempt stays beneath: no page that waits for its answer, no other alert that tells of it. */
function chooseAnew() {
  popTo(ROUTES.HkidTutorial)
  replace(ROUTES.HkidSelection, { allowBack: false })
}
