import { store } from '@/core/store'
import { ROUTES, type RouteName } from '@/core/tables/routes'
import { device } from '@/platform/device'

/**
 * Returns the first step of a visitor's application. If a friend's link has opened the app, it is the step for the
 * friend's referral code.
 */
export const firstStep = () => (store.getState().mgm.fromDeepLink ? ROUTES.MGMReferral : ROUTES.MobileVerificationInfo)

/**
 * Returns the screen that opens a new application. `phoneScreen` is only for visitors on phones. It leads to the
 * identity check, which logged-in customers and tablets don't have.
 */
export function openingPage<Screen extends RouteName>(phoneScreen: Screen) {
  if (store.getState().zolva.isLogin) return ROUTES.ZolvaMobileVerificationInfo
  return device.isTablet ? firstStep() : phoneScreen
}
