import { setAccountHolder } from '@/application/customer/customerSlice'
import { getAvailablePromoCode, setRetakeIdvSecret, setSkipIdv, type IdvState } from '@/application/idvSlice'
import { store } from '@/core/store'
import { device } from '@/platform/device'
import { loggedInCustomer } from './flows'
import { forget } from './forget'

/**
 * Every new application begins here, whoever opens it. Nothing of an earlier one stays, and from now on it is that of the
 * account holder who is logged in, or else a visitor's.
 */
export function beginApplication() {
  forget('anew')
  store.dispatch(setAccountHolder(loggedInCustomer(store.getState())))
  store.dispatch(getAvailablePromoCode())
  // Nobody holds a tablet up for a selfie.
  if (device.isTablet) store.dispatch(setSkipIdv(true))
}

/**
 * The identity check of a sent application begins once more. Only its own link and its own button come here, and whatever
 * else is begun on this phone ends it.
 */
export function beginIdentityCheckAnew(check: IdvState['retakeIdvSecret']) {
  forget('anew')
  store.dispatch(setRetakeIdvSecret(check))
}
