/*
 * Ties the session's actions to the workflows that answer them, then starts the sagas for
 * servicing and credentials. An action dispatched from a screen or popup gets its effect through
 * this table.
 */
import { call } from 'typed-redux-saga'
import { credentialSaga } from '@/account/credentials/credentialSaga'
import { servicingSaga } from '@/account/servicing/servicingSaga'
import {
  handleLoginSuccess,
  setSelectedAccount,
  setZolvaLoginSuccess,
  zolvaLogin,
  zolvaLogout,
} from '@/account/zolvaSlice'
import { replace } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { onEvery, onLatest } from '@/core/workflow'
import { setSelectedAccountAction, zolvaLoginSuccessAction } from './accountSaga'
import { endSession } from './endSession'
import { handleAfterLoginSuccess, zolvaLoginAction } from './loginSaga'

export function* rootZolvaSaga() {
  yield* onEvery(zolvaLogin, zolvaLoginAction)
  yield* onLatest(handleLoginSuccess, handleAfterLoginSuccess)
  yield* onLatest(setZolvaLoginSuccess, zolvaLoginSuccessAction)
  yield* onLatest(setSelectedAccount, setSelectedAccountAction)
  yield* onEvery(zolvaLogout, zolvaLogoutAction)
  yield* servicingSaga()
  yield* credentialSaga()
}

/**
 * `call` waits for `endSession`, so the login screen opens only once that has finished, and not if
 * it throws. The logout popup sends `routeToLogin: false`, which skips the last step.
 */
function* zolvaLogoutAction({ payload: { routeToLogin } }: ReturnType<typeof zolvaLogout>) {
  yield* call(endSession)
  if (routeToLogin) replace(ROUTES.ZolvaLogin)
}
