import { setZolvaLogoutFailure, setZolvaLogoutSuccess } from '@/account/zolvaSlice'
import { ClarityService } from '@/core/clarityService'
import { silenceCallsOf } from '@/core/gateway/httpService'
import { store } from '@/core/store'
import { endFlowsOf, loggedInCustomer } from '@/shared/flow/flows'
import { forget } from '@/shared/flow/forget'
import { AccountService } from './accountService'

/**
 * Logs the customer out. Every logout goes this way. The session ends on this device at once; the gateway is told when
 * it can be reached, and nobody waits for it.
 */
export function endSession() {
  const state = store.getState()
  const { jwt } = state.zolva
  endFlowsOf(loggedInCustomer(state))
  store.dispatch(setZolvaLogoutSuccess())
  forget('logout')
  if (!jwt) return
  silenceCallsOf(jwt)
  void AccountService.zolvaLogout(jwt, { silent: true }).then(({ outcome }) => {
    if (outcome !== 'good') store.dispatch(setZolvaLogoutFailure())
  })
}

/** Logs out a customer who has left the app alone for long. Recordings of whoever comes next don't bear their name. */
export function expireSession() {
  const { isLogin } = store.getState().zolva
  endSession()
  if (isLogin) void ClarityService.startAnonymousSession()
}
