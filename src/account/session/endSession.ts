import { setZolvaLogoutFailure, setZolvaLogoutSuccess } from '@/account/zolvaSlice'
import { store } from '@/core/store'
import { resetReferralCode } from '@/referral/mgm/mgmSlice'
import { AccountService } from './accountService'

/**
 * The one way out. The session ends on this device at once. The gateway is told when it can be reached, and nobody waits
 * for it.
 */
export function endSession() {
  const { jwt } = store.getState().zolva
  store.dispatch(setZolvaLogoutSuccess())
  store.dispatch(resetReferralCode())
  if (jwt) AccountService.zolvaLogout(jwt, { silent: true }).catch(() => store.dispatch(setZolvaLogoutFailure()))
}
