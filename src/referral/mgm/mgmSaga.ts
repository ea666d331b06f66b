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

/**
 * Runs the sagas of the referral programme. They request the customer's own referral code, and the branch that paid out
 * their last loan. The link to share depends on this branch. They also check the code that an applicant has entered,
 * and remove the code that this phone has stored.
 */
export function* rootMgmSaga() {
  yield* onEvery(getReferralCodeRequest, getReferralCodeSaga)
  yield* onEvery(validateReferralCode, validateReferralCodeSaga)
  yield* onLatest(getLastDisbursedBranch, getLastDisbursedBranchSaga)
  yield* onEvery(clearStlReferralCode, removeStoredCode)
}

const REFUSALS: readonly string[] = Object.values(REFERRAL_REFUSALS)

/**
 * Requests the customer's own referral code. The code of an online loan's customer (`isSTL`) is also stored on the
 * phone.
 */
function* getReferralCodeSaga({ payload }: ReturnType<typeof getReferralCodeRequest>) {
  const { customerId, isSTL, showsFailure, successCallback, failureCallback } = payload
  const jwt = yield* select(jwtSelector)
  const owner = hmacSHA256(customerId, settings.resumeHashSecret)
  /** A failure of the phone's storage ends here too, because the result of a signed loan waits for a callback. */
  function* fail() {
    yield* put(getReferralCodeError())
    failureCallback?.()
  }
  try {
    // The stored code may belong to another customer, who had a loan on this phone before.
    if (isSTL && (yield* call(storage.get, STORAGES.STL_CRN_OWNER)) !== owner) yield* call(removeStoredCode)
  } catch {
    return yield* fail()
  }
  const answer = yield* callGateway(() => MgmService.getReferralCode(customerId, isSTL), { overlay: false })
  // If another customer has logged in meanwhile, the code isn't theirs. The rewards for their friends would go to the
  // wrong person.
  if (!isSTL && jwt !== (yield* select(jwtSelector))) return
  const referralCode = answer.outcome === 'good' ? answer.data?.referralCode : undefined
  if (!referralCode) {
    // After an online loan the app requests the code by itself, so a lost answer is not reported.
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

/** Checks the referral code that an applicant has entered. */
function* validateReferralCodeSaga({ payload }: ReturnType<typeof validateReferralCode>) {
  const { referralCode, customerId, successCallback, failureCallback } = payload
  const isHere = trackCurrentScreen()
  const answer = yield* callGateway(() => MgmService.validateReferralCode(referralCode, customerId))
  const isGood = answer.outcome === 'good'
  // Any refusal means that the application can't be sent with this code. A failed request says nothing about the code.
  const isRefused =
    !isGood && ((answer.outcome === 'refused' && !answer.isShown) || REFUSALS.includes(answer.code ?? ''))
  const refusal = isRefused ? answer.code : undefined
  yield* put(isGood ? validateReferralCodeSuccess(!!answer.data?.isValid) : validateReferralCodeError(refusal))
  // If another screen is open by now, nothing is sent: it may belong to another applicant.
  if (!isHere()) return failureCallback?.('failed')
  if (isGood && answer.data?.isValid) return successCallback?.()
  if (isGood || refusal) return failureCallback?.('refused')
  showFailure(answer)
  failureCallback?.('failed')
}

/**
 * Requests which branch has paid out the last loan of the code's owner. The link that the owner shares depends on it.
 */
function* getLastDisbursedBranchSaga({ payload: { referralCode } }: ReturnType<typeof getLastDisbursedBranch>) {
  const answer = yield* callGateway(() => MgmService.getLastDisbursedBranch(referralCode), { overlay: false })
  yield* put(answer.outcome === 'good' ? getLastDisbursedBranchSuccess(answer.data) : getLastDisbursedBranchError())
}

function* removeStoredCode() {
  yield* call(storage.remove, STORAGES.STL_CRN)
  yield* call(storage.remove, STORAGES.STL_CRN_OWNER)
}
