import { store } from '@/core/store'
import { ROUTES, type RouteName } from '@/core/tables/routes'
import { device } from '@/platform/device'

/**
 * Returns the first step of a visitor's application: the contact details or, if the visitor came by a friend's link,
 * the friend's referral code.
 */
export const getFirstStep = () =>
  store.getState().mgm.fromDeepLink ? ROUTES.MGMReferral : ROUTES.MobileVerificationInfo

/**
 * Returns the first screen of a new application. Visitors on phones begin with `phoneScreen`, such as the terms.
 * Logged-in customers and visitors on tablets have no identity check, so they begin with their first step.
 */
export function getOpeningScreen<Screen extends RouteName>(phoneScreen: Screen) {
  if (store.getState().zolva.isLogin) return ROUTES.ZolvaMobileVerificationInfo
  return device.isTablet ? getFirstStep() : phoneScreen
}
