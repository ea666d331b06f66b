import { store } from '@/core/store'
import { ROUTES, type RouteName } from '@/core/tables/routes'
import { device } from '@/platform/device'

/**
 * Returns the first step of a visitor's application. If a friend's link has opened the app, it is the step for the
 * friend's referral code.
 */
export const getFirstStep = () =>
  store.getState().mgm.fromDeepLink ? ROUTES.MGMReferral : ROUTES.MobileVerificationInfo

/**
 * Returns the first screen of a new application. For visitors on phones it is `phoneScreen`, which leads to the
 * identity check. Logged-in customers and tablets have no such check, and begin with the first step.
 */
export function getOpeningScreen<Screen extends RouteName>(phoneScreen: Screen) {
  if (store.getState().zolva.isLogin) return ROUTES.ZolvaMobileVerificationInfo
  return device.isTablet ? getFirstStep() : phoneScreen
}
