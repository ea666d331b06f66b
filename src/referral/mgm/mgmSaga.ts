import { call, put, select } from 'typed-redux-saga'
import { jwtSelector } from '@/account/zolvaSlice'
import { showTryLaterAlert } from '@/core/alerts'
import { callGateway, showFailure } from '@/core/callGateway'
import { hmacSHA256 } from '@/core/helpers/hash'
import { trackCurrentScreen } from '@/core/navigation'
import { REFERRAL_REFUSALS } from '@/core/tables/resultCodes'
import { STORAGES } from '@/core/tables/storageKeys'
import { onEvery, onLatest } from '@/core/sagaWatchers'
import { settings } from '@/platform/settings'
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
  yield* onLatest(getLastDisbursedBranch, getLastDisbursedBranchSaga)
  yield* onEvery(clearStlReferralCode, forgetStoredCode)
}

const REFUSALS: readonly string[] = Object.values(REFERRAL_REFUSALS)

/** The customer's own code. That of an online loan's customer outlasts the app. */
function* getReferralCodeSaga({ payload }: ReturnType<typeof getReferralCodeRequest>) {
  const { customerId, isSTL, showsFailure, successCallback, failureCallback } = payload
  const jwt = yield* select(jwtSelector)
  const owner = hmacSHA256(customerId, settings.resumeHashSecret)
  /** Whoever has just signed a loan waits for this, also on a phone that can't store anything. */
  function* fail() {
    yield* put(getReferralCodeError())
    failureCallback?.()
  }
  try {
    // The last loan on this phone may have been somebody else's, whose friends are not this customer's.
    if (isSTL && (yield* call(storage.get, STORAGES.STL_CRN_OWNER)) !== owner) yield* call(forgetStoredCode)
  } catch {
    return yield* fail()
  }
  const answer = yield* callGateway(() => MgmService.getReferralCode(customerId, isSTL), { overlay: false })
  // Rewards for the friends of whoever has logged in since would go to the last customer.
  if (!isSTL && jwt !== (yield* select(jwtSelector))) return
  const referralCode = answer.outcome === 'good' ? answer.data?.referralCode : undefined
  if (!referralCode) {
    // After an online loan the app asks by itself, so nobody is told of a failure.
    if (!isSTL && answer.outcome === 'lost') showFailure(answer)
    else if (showsFailure && !(answer.outcome === 'refused' && answer.isShown)) showTryLaterAlert()
    return yield* fail()
  }
  yield* put(getReferralCodeSuccess({ referralCode, isSTL }))
  yield* put(getLastDisbursedBranch({ referralCode }))
  try {
    if (isSTL) yield* call(storage.set, STORAGES.STL_CRN, referralCode)
    if (isSTL) yield* call(storage.set, STORAGES.STL_CRN_OWNER, owner)
  } catch {
    return yield* fail()
  }
  successCallback?.()
}

function* validateReferralCodeSaga({ payload }: ReturnType<typeof validateReferralCode>) {
  const { referralCode, customerId, successCallback, failureCallback } = payload
  const isHere = trackCurrentScreen()
  const answer = yield* callGateway(() => MgmService.validateReferralCode(referralCode, customerId))
  const isGood = answer.outcome === 'good'
  // Whatever the reason, an application can't go out with this code. A failed call says nothing of the friend.
  const isRefused =
    !isGood && ((answer.outcome === 'refused' && !answer.isShown) || REFUSALS.includes(answer.code ?? ''))
  const refusal = isRefused ? answer.code : undefined
  yield* put(isGood ? validateReferralCodeSuccess(!!answer.data?.isValid) : validateReferralCodeError(refusal))
  // Whoever has opened something else meanwhile is not led on, and sends nothing: it may be the next applicant.
  if (!isHere()) return failureCallback?.('failed')
  if (isGood && answer.data?.isValid) return successCallback?.()
  if (isGood || refusal) return failureCallback?.('refused')
  showFailure(answer)
  failureCallback?.('failed')
}

/** Where the owner of a code got the last loan. It decides what the link to share looks like. */
function* getLastDisbursedBranchSaga({ payload: { referralCode } }: ReturnType<typeof getLastDisbursedBranch>) {
  const answer = yield* callGateway(() => MgmService.getLastDisbursedBranch(referralCode), { overlay: false })
  yield* put(answer.outcome === 'good' ? getLastDisbursedBranchSuccess(answer.data) : getLastDisbursedBranchError())
}

function* forgetStoredCode() {
  yield* call(storage.remove, STORAGES.STL_CRN)
  yield* call(storage.remove, STORAGES.STL_CRN_OWNER)
}
