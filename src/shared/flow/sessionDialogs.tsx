import { zolvaLogout } from '@/account/zolvaSlice'
import TimeoutAnimation from '@/assets/animations/TimeoutAnimation.json'
import { showAlert } from '@/core/alerts'
import { goBack, navigate } from '@/core/navigation'
import { store } from '@/core/store'
import type { RouteName } from '@/core/tables/routes'
import { i18n } from '@/i18n/translator'
import { PopUpAnimation } from '@/ui/popups/PopUpAnimation'

const routeTo = (route: RouteName) => navigate(route)

/**
 * Shows an alert that the entered data is invalid. If `serverError` is true, the alert says instead that the system is
 * busy. Its button opens `route`, or only closes the alert if there is no `route`.
 */
export function showErrorDialog({ serverError = false, route }: { serverError?: boolean; route?: RouteName } = {}) {
  showAlert(
    { message: serverError ? 'common:SERVER_ERROR' : 'common:DATA_ERROR' },
    { ...(route && { primaryBtnOnClick: () => routeTo(route) }), showCloseIcon: false },
  )
}

type TimeoutDialog = {
  onConfirm: () => void
  message?: string
  /** Opening a link has the same effect as pressing the first button. */
  answeredByLink?: boolean
}

/**
 * Shows an alert that the session has expired, or another `message`. `onConfirm` is called when its button is pressed,
 * and must close the alert. With `answeredByLink`, `onConfirm` is also called when a link is opened.
 */
export function showTimeoutDialog({ onConfirm, message = i18n.t('common:TIMEOUT'), answeredByLink }: TimeoutDialog) {
  navigate('AlertPopUp', {
    icon: <PopUpAnimation source={TimeoutAnimation} />,
    header: i18n.t('common:POP_UP.TABLET_WARNING_HEADER2'),
    message,
    primaryBtnOnClick: onConfirm,
    showCloseIcon: false,
    answeredByLink,
  })
}

/**
 * Shows an alert that the customer's session has expired, or another `message`. It has two buttons, whose handlers must
 * close the alert and open a screen:
 * - `onConfirm`: opens the home page. With `answeredByLink`, it is also called when a link is opened.
 * - `onConfirmSecondary`: opens the login.
 */
export function showZolvaTimeoutDialog({
  onConfirm,
  onConfirmSecondary,
  message = i18n.t('common:SESSION_EXPIRE.MSG'),
  answeredByLink,
}: TimeoutDialog & { onConfirmSecondary: () => void }) {
  navigate('AlertPopUp', {
    icon: <PopUpAnimation source={TimeoutAnimation} />,
    header: i18n.t('common:POP_UP.TABLET_WARNING_HEADER2'),
    message,
    primaryBtnTitle: i18n.t('common:SESSION_EXPIRE.NO'),
    primaryBtnOnClick: onConfirm,
    secondaryBtnTitle: i18n.t('common:SESSION_EXPIRE.YES'),
    secondaryBtnOnClick: onConfirmSecondary,
    showCloseIcon: false,
    answeredByLink,
  })
}

/** Logs the customer out on this phone before a screen of the account can show again. */
function dismissExpiredAlert(screen: 'ZolvaLanding' | 'ZolvaLogin') {
  goBack()
  store.dispatch(zolvaLogout({ routeToLogin: false }))
  navigate('Zolva', { screen })
}

/**
 * Shows an alert that the customer's session has expired. Both of its buttons log the customer out: one opens the first
 * screen of the account area, the other the login.
 */
export function handleSessionExpired() {
  showZolvaTimeoutDialog({
    onConfirm: () => dismissExpiredAlert('ZolvaLanding'),
    onConfirmSecondary: () => dismissExpiredAlert('ZolvaLogin'),
  })
}
