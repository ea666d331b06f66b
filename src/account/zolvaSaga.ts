import { call } from 'typed-redux-saga'
import { autoPaySaga } from './autoPay/autoPaySaga'
import { employerSaga } from './employer/employerSaga'
import { residenceSaga } from './residence/residenceSaga'
import { creditLimitSaga } from './creditLimit/creditLimitSaga'
import { credentialSaga } from './credentials/credentialSaga'
import { deliverySaga } from './delivery/deliverySaga'
import { homeSaga } from './home/homeSaga'
import { servicingSaga } from './servicing/servicingSaga'
import { statementSaga } from './statements/statementSaga'
import { transferSaga } from './transfer/transferSaga'
import { handleLoginSuccess, setSelectedAccount, setZolvaLoginSuccess, zolvaLogin, zolvaLogout } from './zolvaSlice'
import { replace } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { onEvery, onLatest } from '@/core/workflow'
import { setSelectedAccountAction, zolvaLoginSuccessAction } from './session/accountSaga'
import { endSession } from './session/endSession'
import { handleAfterLoginSuccess, zolvaLoginAction } from './session/loginSaga'

export function* rootZolvaSaga() {
  yield* onEvery(zolvaLogin, zolvaLoginAction)
  yield* onLatest(handleLoginSuccess, handleAfterLoginSuccess)
  yield* onLatest(setZolvaLoginSuccess, zolvaLoginSuccessAction)
  yield* onLatest(setSelectedAccount, setSelectedAccountAction)
  yield* onEvery(zolvaLogout, zolvaLogoutAction)
  yield* servicingSaga()
  yield* credentialSaga()
  yield* creditLimitSaga()
  yield* deliverySaga()
  yield* residenceSaga()
  yield* employerSaga()
  yield* autoPaySaga()
  yield* statementSaga()
  yield* transferSaga()
  yield* homeSaga()
}

function* zolvaLogoutAction({ payload: { routeToLogin } }: ReturnType<typeof zolvaLogout>) {
  yield* call(endSession)
  if (routeToLogin) replace(ROUTES.ZolvaLogin)
}
