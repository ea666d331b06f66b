import { setZolvaLogoutFailure, setZolvaLogoutSuccess } from '@/account/zolvaSlice'
import { ClarityService } from '@/core/clarityService'
import { hideFailuresOf } from '@/core/gateway/httpService'
import { store } from '@/core/store'
import { endFlowsOfCustomer, getLoggedInCustomerId } from '@/shared/flow/flows'
import { clearDataAfter } from '@/shared/flow/clearDataAfter'
import { AccountService } from './accountService'

/**
 * Logs the customer out, ends their flows, and clears the app's data about them, except what is kept for their next
 * login. Every logout must use this function.
 * The session ends on this device at once, even if the lender can't be reached.
 */
export function endSession() {
  const state = store.getState()
  const { jwt } = state.zolva
  endFlowsOfCustomer(getLoggedInCustomerId(state))
  store.dispatch(setZolvaLogoutSuccess())
  clearDataAfter('logout')
  if (!jwt) return
  hideFailuresOf(jwt)
  void AccountService.zolvaLogout(jwt, { silent: true }).then(({ outcome }) => {
    if (outcome !== 'good') store.dispatch(setZolvaLogoutFailure())
  })
}

/**
 * Logs the customer out after the app was idle for too long. If a customer was logged in, also starts an anonymous
 * session recording, because the next input may be another person's.
 */
export function expireSession() {
  const { isLogin } = store.getState().zolva
  endSession()
  if (isLogin) void ClarityService.startAnonymousSession()
}
