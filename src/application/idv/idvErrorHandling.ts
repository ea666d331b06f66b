import { navigate, replace } from '@/core/navigation'
import { resetOtp } from '@/core/otpSlice'
import { store } from '@/core/store'
import { IdvConstants } from '@/core/tables/resultCodes'
import { ROUTES } from '@/core/tables/routes'
import { i18n } from '@/i18n/translator'
import { showTimeoutDialog } from '@/shared/flow/sessionDialogs'
import { resetIdvState } from './idvSlice'

/** The lender no longer takes the application on from here. */
export function onTimeout() {
  store.dispatch(resetIdvState())
  store.dispatch(resetOtp())
  navigate(ROUTES.HomeScreen)
}

/**
 * Tells that an identity check came to nothing. The applicant chooses anew how to be identified, or stays where that
 * makes sense.
 */
export function idvErrorHandling(answer?: unknown, { canStay = false } = {}) {
  const { error } = (answer ?? {}) as { error?: { data?: { resultStatus?: string } } }
  if (error?.data?.resultStatus === IdvConstants.INVALID_TOKEN) return showTimeoutDialog({ onConfirm: onTimeout })
  navigate(ROUTES.AlertPopUp, {
    message: i18n.t('common:SERVER_ERROR'),
    primaryBtnOnClick: () => replace(ROUTES.HkidSelection, { allowBack: false }),
    showCloseIcon: canStay,
  })
}
