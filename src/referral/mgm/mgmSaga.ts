import { call, put, select } from 'typed-redux-saga'
import { jwtSelector } from '@/account/zolvaSlice'
import { changeLoading } from '@/core/appSlice'
import { STORAGES } from '@/core/tables/storageKeys'
import { onEvery } from '@/core/workflow'
import { storage } from '@/platform/storage'
import { MgmService } from './mgmService'
import {
  clearStlReferralCode,
  getLastDisbursedBranch,
  getLastDisbursedBranchError,
  getLastDisbursedBranchSuccess,
  getReferralCodeError,
  getReferralCodeRequest,
  getReferralCodeSuccess,
  ResponseCode,
  validateReferralCode,
  validateReferralCodeError,
  validateReferralCodeSuccess,
} from './mgmSlice'

export function* rootMgmSaga() {
  yield* onEvery(getReferralCodeRequest, getReferralCodeSaga)
  yield* onEvery(validateReferralCode, validateReferralCodeSaga)
  yield* onEvery(getLastDisbursedBranch, getLastDisbursedBranchSaga)
  yield* onEvery(clearStlReferralCode, forgetStoredCode)
}

/** The customer's own code. That of an online loan's customer outlasts the app. */
function* getReferralCodeSaga({ payload }: ReturnType<typeof getReferralCodeRequest>) {
  const { customerId, isSTL, successCallback, failureCallback } = payload
  const jwt = yield* select(jwtSelector)
  try {
    // After an online loan the app asks by itself, so nobody is told of a failure.
    const { code, data } = yield* call(MgmService.getReferralCode, customerId, isSTL)
    if (code !== ResponseCode.SUCCESS || !data?.referralCode) throw new Error(`No referral code: ${code}`)
    const { referralCode } = data
    // Rewards for the friends of whoever has logged in since would go to the last customer.
    if (!isSTL && jwt !== (yield* select(jwtSelector))) return
    yield* put(getReferralCodeSuccess({ referralCode, isSTL }))
    yield* put(getLastDisbursedBranch({ referralCode }))
    if (isSTL) yield* call(storage.set, STORAGES.STL_CRN, referralCode)
  } catch {
    yield* put(getReferralCodeError())
    failureCallback?.()
    return
  }
  successCallback?.()
}

function* validateReferralCodeSaga({ payload }: ReturnType<typeof validateReferralCode>) {
  const { referralCode, customerId, successCallback, failureCallback } = payload
  yield* put(changeLoading(true))
  let verdict: 'valid' | 'refused' | 'failed' = 'refused'
  try {
    const { code, data } = yield* call(MgmService.validateReferralCode, referralCode, customerId)
    if (code !== ResponseCode.SUCCESS || !data) {
      yield* put(validateReferralCodeError(code === undefined ? undefined : String(code)))
    } else {
      yield* put(validateReferralCodeSuccess(data.isValid))
      if (data.isValid) verdict = 'valid'
    }
  } catch (error) {
    yield* put(validateReferralCodeError(error instanceof Error ? error.message : undefined))
    verdict = 'failed'
  } finally {
    yield* put(changeLoading(false))
  }
  if (verdict === 'valid') successCallback?.()
  else failureCallback?.(verdict)
}

/** Where the owner of a code got the last loan. It decides what the link to share looks like. */
function* getLastDisbursedBranchSaga({ payload: { referralCode } }: ReturnType<typeof getLastDisbursedBranch>) {
  try {
    const { code, data } = yield* call(MgmService.getLastDisbursedBranch, referralCode)
    yield* put(
      code === ResponseCode.SUCCESS && data ? getLastDisbursedBranchSuccess(data) : getLastDisbursedBranchError(),
    )
  } catch {
    yield* put(getLastDisbursedBranchError())
  }
}

function* forgetStoredCode() {
  yield* call(storage.remove, STORAGES.STL_CRN)
}
