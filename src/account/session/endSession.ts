import { setZolvaLogoutSuccess } from '@/account/zolvaSlice'
import { store } from '@/core/store'
import { resetReferralCode } from '@/referral/mgm/mgmSlice'
import { AccountService } from './accountService'

/** Ends the session on this device at once. The gateway is told when it can be reached, and nobody waits for it. */
export function endSession() {
  const { jwt } = store.getState().zolva
  store.dispatch(setZolvaLogoutSuccess())
  store.dispatch(resetReferralCode())
  if (jwt) AccountService.zolvaLogout(jwt, { silent: true }).catch(() => undefined)
}
