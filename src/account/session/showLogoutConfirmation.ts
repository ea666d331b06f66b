/*
 * Opens the popup route and hands it the texts and button handlers. The logout itself runs in the
 * saga that listens for `zolvaLogout`.
 */
import { zolvaLogout } from '@/account/zolvaSlice'
import { ClarityService } from '@/core/clarityService'
import { goBack, navigate } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { i18n } from '@/i18n/translator'

/** Shows a popup that asks whether to log out. If the customer confirms, they are logged out. */
export function showLogoutConfirmation() {
  navigate(ROUTES.PopUp, {
    header: i18n.t('accountSettings:logout_header'),
    message: i18n.t('accountSettings:logout_message'),
    showCloseIcon: true,
    primaryBtnTitle: i18n.t('accountSettings:logout_cancel_button'),
    primaryBtnOnClick: goBack,
    secondaryBtnTitle: i18n.t('accountSettings:logout_confirm_button'),
    secondaryBtnCommits: true,
    // The popup closes before the logout starts. With `routeToLogin: false` the saga doesn't open
    // the login screen, and nothing waits for the anonymous session.
    secondaryBtnOnClick() {
      goBack()
      store.dispatch(zolvaLogout({ routeToLogin: false }))
      void ClarityService.startAnonymousSession('USER_LOGOUT')
    },
  })
}
