import { call, put, select } from 'typed-redux-saga'
import { credentialSaga } from '@/account/credentials/credentialSaga'
import { servicingSaga } from '@/account/servicing/servicingSaga'
import {
  jwtSelector,
  setIsLogout,
  setZolvaLogoutFailure,
  setZolvaLogoutSuccess,
  zolvaLogout,
} from '@/account/zolvaSlice'
import { changeLoading } from '@/app/appSlice'
import { replace } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { onEvery } from '@/core/workflow'
import { resetReferralCode } from '@/referral/mgm/mgmSlice'
import { AccountService } from './accountService'

export function* rootZolvaSaga() {
  yield* onEvery(zolvaLogout, zolvaLogoutAction)
  yield* servicingSaga()
  yield* credentialSaga()
}

/** The session stays when the gateway does not end it. */
export function* zolvaLogoutAction({ payload: { routeToLogin } }: ReturnType<typeof zolvaLogout>) {
  yield* put(setIsLogout(true))
  yield* put(changeLoading(true))
  try {
    const reply = yield* call(AccountService.zolvaLogout, yield* select(jwtSelector))
    if (Number(reply.status.status) !== 200) {
      yield* put(setZolvaLogoutFailure())
      return
    }
    yield* put(setZolvaLogoutSuccess())
    yield* put(resetReferralCode())
    if (routeToLogin) replace(ROUTES.ZolvaLogin)
  } catch {
    yield* put(setZolvaLogoutFailure())
  } finally {
    yield* put(changeLoading(false))
  }
}
