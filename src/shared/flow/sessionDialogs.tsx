import { zolvaLogout } from '@/account/zolvaSlice'
import TimeoutAnimation from '@/assets/animations/TimeoutAnimation.json'
import { showAlert } from '@/core/alerts'
import { goBack, navigate } from '@/core/navigation'
import { store } from '@/core/store'
import type { RouteName } from '@/core/tables/routes'
import { i18n } from '@/i18n/translator'
import { PopUpAnimation } from '@/ui/popups/PopUpAnimation'

const routeTo = (route: RouteName) => navigate(route)

/** Something could not be saved. The button leads to the route, or only closes the alert. */
export function showErrorDialog({ serverError = false, route }: { serverError?: boolean; route?: RouteName } = {}) {
  showAlert(
    { message: serverError ? 'common:SERVER_ERROR' : 'common:DATA_ERROR' },
    { ...(route && { primaryBtnOnClick: () => routeTo(route) }), showCloseIcon: false },
  )
}

type TimeoutDialog = { onConfirm: () => void; message?: string; answeredByLink?: boolean }

/** A flow has expired. `onConfirm` leaves the alert and the flow. */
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

/** The session of a logged-in customer has expired. Both buttons end it. */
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

/** The session ends on the device before its screens can show again. */
function dismissExpiredAlert(screen: 'ZolvaLanding' | 'ZolvaLogin') {
  goBack()
  store.dispatch(zolvaLogout({ routeToLogin: false }))
  navigate('Zolva', { screen })
}

export function handleSessionExpired() {
  showZolvaTimeoutDialog({
    onConfirm: () => dismissExpiredAlert('ZolvaLanding'),
    onConfirmSecondary: () => dismissExpiredAlert('ZolvaLogin'),
  })
}
