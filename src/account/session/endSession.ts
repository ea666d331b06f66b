import { setZolvaLogoutFailure, setZolvaLogoutSuccess } from '@/account/zolvaSlice'
import { ClarityService } from '@/core/clarityService'
import { endCallsOf } from '@/core/gateway/httpService'
import { store } from '@/core/store'
import { forget } from '@/shared/flow/forget'
import { AccountService } from './accountService'

/**
 * The one way out. The session ends on this device at once. The gateway is told when it can be reached, and nobody waits
 * for it.
 */
export function endSession() {
  const { jwt } = store.getState().zolva
  store.dispatch(setZolvaLogoutSuccess())
  forget('logout')
  if (!jwt) return
  endCallsOf(jwt)
  void AccountService.zolvaLogout(jwt, { silent: true }).then(({ outcome }) => {
    if (outcome !== 'good') store.dispatch(setZolvaLogoutFailure())
  })
}

/** Nobody has gone on for long: who touches the phone next is not to be recorded under the customer's name. */
export function expireSession() {
  const { isLogin } = store.getState().zolva
  endSession()
  if (isLogin) void ClarityService.startAnonymousSession()
}
