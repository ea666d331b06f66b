import { call, put, select } from 'typed-redux-saga'
import {
  getEyeAmountShow,
  jwtSelector,
  setIsLogout,
  setZolvaLogoutFailure,
  setZolvaLogoutSuccess,
  zolvaLogout,
  zolvaUpdateEyeAmountShow,
  zolvaUpdateEyeAmountShowFailure,
  zolvaUpdateEyeAmountShowSuccess,
} from '@/account/zolvaSlice'
import { changeLoading } from '@/app/appSlice'
import { replace } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { STORAGES } from '@/core/tables/storageKeys'
import { onEvery } from '@/core/workflow'
import { storage } from '@/platform/storage'
import { resetReferralCode } from '@/referral/mgm/mgmSlice'
import { AccountService } from './accountService'

export function* rootZolvaSaga() {
  yield* onEvery(zolvaLogout, zolvaLogoutAction)
  yield* onEvery(zolvaUpdateEyeAmountShow, zolvaUpdateAmountShowAction)
  yield* onEvery(getEyeAmountShow, getEyeAmountShowAction)
}

/** The session stays when the gateway does not end it. */
export function* zolvaLogoutAction({ payload: { routeToLogin } }: ReturnType<typeof zolvaLogout>) {
  yield* put(setIsLogout(true))
  yield* put(changeLoading(true))
  try {
    const { data: reply } = yield* call(AccountService.zolvaLogout, yield* select(jwtSelector))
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

/** The customer's choice holds at once, and until the app ends when it can't be kept. */
export function* zolvaUpdateAmountShowAction({ payload }: ReturnType<typeof zolvaUpdateEyeAmountShow>) {
  yield* put(zolvaUpdateEyeAmountShowSuccess(payload))
  try {
    yield* call(storage.set, STORAGES.ZOLVA_AMOUNT_SHOW, JSON.stringify(payload))
  } catch {
    yield* put(zolvaUpdateEyeAmountShowFailure())
  }
}

export function* getEyeAmountShowAction() {
  yield* put(changeLoading(true))
  try {
    const stored = yield* call(storage.get, STORAGES.ZOLVA_AMOUNT_SHOW)
    yield* put(zolvaUpdateEyeAmountShowSuccess(stored && JSON.parse(stored)))
  } catch {
    yield* put(zolvaUpdateEyeAmountShowFailure())
  } finally {
    yield* put(changeLoading(false))
  }
}
