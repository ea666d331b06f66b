import { call } from 'typed-redux-saga'
import { replace } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { onEvery, onLatest } from '@/core/sagaWatchers'
import { accountSaga } from './activeAccount/accountSaga'
import { autoPaySaga } from './autoPay/autoPaySaga'
import { credentialSaga } from './credentials/credentialSaga'
import { creditLimitSaga } from './creditLimit/creditLimitSaga'
import { deliverySaga } from './delivery/deliverySaga'
import { employerSaga } from './employer/employerSaga'
import { homeSaga } from './home/homeSaga'
import { residenceSaga } from './residence/residenceSaga'
import { endSession } from './session/endSession'
import { handleAfterLoginSuccess, zolvaLoginAction } from './session/loginSaga'
import { statementSaga } from './statements/statementSaga'
import { transferSaga } from './transfer/transferSaga'
import { handleLoginSuccess, zolvaLogin, zolvaLogout } from './zolvaSlice'

/**
 * Handles the redux actions of `zolvaSlice`: logins, logouts and requests in the account area. `rootRepaymentSaga`
 * handles the action that loads the repayment code for 7-Eleven.
 */
export function* rootZolvaSaga() {
  yield* onEvery(zolvaLogin, zolvaLoginAction)
  yield* onLatest(handleLoginSuccess, handleAfterLoginSuccess)
  yield* onEvery(zolvaLogout, zolvaLogoutAction)
  yield* accountSaga()
  yield* autoPaySaga()
  yield* credentialSaga()
  yield* creditLimitSaga()
  yield* deliverySaga()
  yield* employerSaga()
  yield* homeSaga()
  yield* residenceSaga()
  yield* statementSaga()
  yield* transferSaga()
}

function* zolvaLogoutAction({ payload }: ReturnType<typeof zolvaLogout>) {
  yield* call(logOut, payload)
}

function logOut({ routeToLogin }: ReturnType<typeof zolvaLogout>['payload']) {
  endSession()
  if (routeToLogin) replace(ROUTES.ZolvaLogin)
}
