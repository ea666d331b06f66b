import { setAccountHolder } from '@/application/customer/customerSlice'
import { getAvailablePromoCode, setRetakeIdvSecret, setSkipIdv, type IdvState } from '@/application/idvSlice'
import { getFocusedRoutes } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { device } from '@/platform/device'
import { closeOldSteps, loggedInCustomer } from './flows'
import { forget } from './forget'

/**
 * Nothing of an earlier one stays but the page that has begun this one. From now on it is that of the account holder who is
 * logged in, or else a visitor's.
 */
function beginAnew(page?: string) {
  closeOldSteps(page)
  forget('anew')
  store.dispatch(setAccountHolder(loggedInCustomer(store.getState())))
}

/** Every new application begins here, whoever opens it. */
export function beginApplication() {
  beginAnew(getFocusedRoutes().at(-1)?.name)
  store.dispatch(getAvailablePromoCode())
  // Nobody holds a tablet up for a selfie.
  if (device.isTablet) store.dispatch(setSkipIdv(true))
}

/**
 * The identity check of a sent application begins once more. Only its own link and its own button come here, and whatever
 * else is begun on this phone ends it.
 */
export function beginIdentityCheckAnew(check: IdvState['retakeIdvSecret']) {
  beginAnew(ROUTES.TnC)
  store.dispatch(setRetakeIdvSecret(check))
}
