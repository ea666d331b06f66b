import { store } from '@/core/store'
import { ROUTES, type RouteName } from '@/core/tables/routes'
import { device } from '@/platform/device'

/** After a friend's link the application begins with the friend's code, else with the mobile number. */
export const firstStep = () => (store.getState().mgm.fromDeepLink ? ROUTES.MGMReferral : ROUTES.MobileVerificationInfo)

/** Only visitors with a phone are led to an identity check, by way of this page. */
export function openingPage<Page extends RouteName>(onPhones: Page) {
  if (store.getState().zolva.isLogin) return ROUTES.ZolvaMobileVerificationInfo
  return device.isTablet ? firstStep() : onPhones
}
