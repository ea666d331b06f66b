import { setAccountHolder } from '@/application/customer/customerSlice'
import { getAvailablePromoCode, setRetakeIdvSecret, setSkipIdv, type IdvState } from '@/application/idvSlice'
import { getFocusedRoutes } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { device } from '@/platform/device'
import { closeApplicationScreens, getLoggedInCustomerId } from './flows'
import { clearDataAfter } from './clearDataAfter'

/**
 * Clears the previous application and closes its screens, except `keptScreen`. Records who applies: the logged-in
 * customer, or a visitor.
 */
function replaceApplication(keptScreen?: string) {
  closeApplicationScreens(keptScreen)
  clearDataAfter('anew')
  store.dispatch(setAccountHolder(getLoggedInCustomerId(store.getState())))
}

/**
 * Prepares a new application. Opens no screen: call it before the first step opens.
 * - Clears the previous application, and closes its screens except the one in front.
 * - Records who applies: the logged-in customer, or a visitor.
 * - Asks the lender whether there are promotions.
 * - On tablets, turns off the identity check.
 */
export function beginApplication() {
  replaceApplication(getFocusedRoutes().at(-1)?.name)
  store.dispatch(getAvailablePromoCode())
  // Tablets skip the identity check, because they are too large to take a selfie with.
  if (device.isTablet) store.dispatch(setSkipIdv(true))
}

/**
 * Prepares to repeat the identity check of a submitted application. Clears the application that was being filled in,
 * and closes its screens except `TnC`, where the check starts. Opens no screen.
 * `check.referenceNo` belongs to the submitted application. `check.token` is the lender's permission, or '' until the
 * permission arrives.
 */
export function restartIdentityCheck(check: IdvState['retakeIdvSecret']) {
  replaceApplication(ROUTES.TnC)
  store.dispatch(setRetakeIdvSecret(check))
}
