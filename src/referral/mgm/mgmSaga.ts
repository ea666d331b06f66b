import { call, put, select } from 'typed-redux-saga'
import { jwtSelector } from '@/account/zolvaSlice'
import { ask, tellWhy } from '@/core/ask'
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
  validateReferralCode,
  validateReferralCodeError,
  validateReferralCodeSuccess,
} from '@/core/mgmSlice'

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
  const answer = yield* ask(() => MgmService.getReferralCode(customerId, isSTL), { overlay: false })
  // Rewards for the friends of whoever has logged in since would go to the last customer.
  if (!isSTL && jwt !== (yield* select(jwtSelector))) return
  if (answer.outcome !== 'good') {
    // After an online loan the app asks by itself, so nobody is told of a failure.
    if (!isSTL && answer.outcome === 'lost') tellWhy(answer)
    yield* put(getReferralCodeError())
    return failureCallback?.()
  }
  const { referralCode } = answer.data
  yield* put(getReferralCodeSuccess({ referralCode, isSTL }))
  yield* put(getLastDisbursedBranch({ referralCode }))
  try {
    if (isSTL) yield* call(storage.set, STORAGES.STL_CRN, referralCode)
  } catch {
    yield* put(getReferralCodeError())
    return failureCallback?.()
  }
  successCallback?.()
}

function* validateReferralCodeSaga({ payload }: ReturnType<typeof validateReferralCode>) {
  const { referralCode, customerId, successCallback, failureCallback } = payload
  const answer = yield* ask(() => MgmService.validateReferralCode(referralCode, customerId))
  if (answer.outcome === 'good') {
    const { isValid } = answer.data
    yield* put(validateReferralCodeSuccess(isValid))
    return isValid ? successCallback?.() : failureCallback?.('refused')
  }
  yield* put(validateReferralCodeError(answer.code))
  // The page has words for the codes.
  if (answer.code) return failureCallback?.('refused')
  tellWhy(answer)
  failureCallback?.('failed')
}

/** Where the owner of a code got the last loan. It decides what the link to share looks like. */
function* getLastDisbursedBranchSaga({ payload: { referralCode } }: ReturnType<typeof getLastDisbursedBranch>) {
  const answer = yield* ask(() => MgmService.getLastDisbursedBranch(referralCode), { overlay: false })
  yield* put(answer.outcome === 'good' ? getLastDisbursedBranchSuccess(answer.data) : getLastDisbursedBranchError())
}

function* forgetStoredCode() {
  yield* call(storage.remove, STORAGES.STL_CRN)
}
