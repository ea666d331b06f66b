import { call, put, select } from 'typed-redux-saga'
import { changeLoading, setIsRouteFromDeepLink } from '@/core/appSlice'
import { isPwdProtectedFile } from '@/core/gateway/uploads'
import { applicationRecord } from '@/core/helpers/applicationRecord'
import { LoanApplicationConstants } from '@/core/tables/resultCodes'
import { STL_STAGE } from '@/core/tables/stages'
import { onEvery, onFirst } from '@/core/workflow'
import { answerOf, isClosed, isGood, keepQuietly, leaveOffer, openedApplication } from '@/offer/answers'
import { showTimeoutDialog } from '@/shared/flow/sessionDialogs'
import { showAlert, showTryLaterAlert } from '@/core/alerts'
import { applicationToSend } from './applicationToSend'
import { confirmationSaga } from './confirmation/confirmationSaga'
import { LoanOfferService } from './loanOfferService'
import {
  checkLoanOfferSMSNonce,
  checkLoanOfferSMSNonceFailure,
  checkLoanOfferSMSNonceSuccess,
  checkPreapprovalFormStatus,
  checkPreapprovalFormStatusFailure,
  checkPreapprovalFormStatusSuccess,
  getCurrentStage,
  getCurrentStageFailure,
  getCurrentStageSuccess,
  getLoanOfferResult,
  getLoanOfferResultFailure,
  getLoanOfferResultSuccess,
  resetApplication,
  validateReferenceNo,
  validateReferenceNoFailure,
  validateReferenceNoSuccess,
} from './stlSlice'
import type { LoanOfferRequest, LoanOfferResult, StageReport } from './types'

const { RESULT_STATUS_OK, RESULT_STATUS_INVALID_TOKEN } = LoanApplicationConstants

type StageAction = ReturnType<typeof getCurrentStage>
const isStageRequest = (isSilent: boolean) => (action: { type: string }) =>
  getCurrentStage.match(action) && !!action.payload.silent === isSilent

export function* rootStlSaga() {
  yield* onEvery(validateReferenceNo, validateReferenceNoAction)
  yield* onEvery(checkLoanOfferSMSNonce, checkLoanOfferSMSNonceAction)
  yield* onEvery(checkPreapprovalFormStatus, checkPreapprovalFormStatusAction)
  yield* onEvery(getLoanOfferResult, getLoanOfferResultAction)
  // What home asks by itself must not swallow the customer's own question.
  yield* onFirst<StageAction>(isStageRequest(true), getCurrentStageAction)
  yield* onFirst<StageAction>(isStageRequest(false), getCurrentStageAction)
  yield* confirmationSaga()
}

/** Whose offer it is, by identity card, birth date and number. */
function* validateReferenceNoAction({ payload }: ReturnType<typeof validateReferenceNo>) {
  const { successCallback, ...request } = payload
  yield* put(changeLoading(true))
  const answer = yield* answerOf(() => LoanOfferService.validateReferenceNo(request))
  yield* put(changeLoading(false))
  if (!answer) {
    yield* put(validateReferenceNoFailure(undefined))
    return
  }
  const { data } = answer
  if (!isGood(answer)) return showAlert({ message: 'common:SERVER_ERROR' })
  if (data?.resultStatus !== RESULT_STATUS_OK) return showAlert({ message: 'common:DATA_ERROR' })
  if (!data.tokenValid) return showAlert({ message: 'common:ALERT.SESSION_EXPIRED' })
  if (!data.granted) return showAlert({ message: 'common:DATA_ERROR' })
  yield* put(validateReferenceNoSuccess(data))
  successCallback()
}

function* checkLoanOfferSMSNonceAction({ payload }: ReturnType<typeof checkLoanOfferSMSNonce>) {
  if (!payload.referenceNo || !payload.nonce) return
  const answer = yield* answerOf(() => LoanOfferService.checkLoanOfferSMSNonce(payload))
  if (!answer) yield* put(checkLoanOfferSMSNonceFailure(undefined))
  else if (isGood(answer) && answer.data?.result === true) yield* put(checkLoanOfferSMSNonceSuccess(answer.data))
}

function* checkPreapprovalFormStatusAction({ payload }: ReturnType<typeof checkPreapprovalFormStatus>) {
  if (!payload.preApprovalReferenceNumber || !payload.submitTime) return
  const answer = yield* answerOf(() => LoanOfferService.checkPreapprovalFormStatus(payload))
  if (!answer) yield* put(checkPreapprovalFormStatusFailure(undefined))
  else if (isGood(answer)) yield* put(checkPreapprovalFormStatusSuccess(answer.data))
}

function* getLoanOfferResultAction({ payload }: ReturnType<typeof getLoanOfferResult>) {
  const { detail, hideLoading, silent, successCallback, failureCallback } = payload
  const opened = yield* openedApplication()
  if (!hideLoading) yield* put(changeLoading(true))
  const answer = yield* answerOf(async () => ({ data: await LoanOfferService.loanOfferResult(detail, payload) }))
  if (!hideLoading) yield* put(changeLoading(false))

  if (yield* isClosed(opened)) return failureCallback?.()
  const offer = answer?.data
  if (answer && isGood(answer) && offer?.resultStatus === RESULT_STATUS_OK) {
    yield* keepOffer(offer, detail)
    successCallback?.(offer)
    return
  }
  yield* put(getLoanOfferResultFailure(undefined))
  failureCallback?.()
  // Whoever has no answer, or sent a file with a password, has read so already.
  if (silent || !answer || isPwdProtectedFile(answer)) return
  if (!isGood(answer)) showAlert({ message: 'common:SERVER_ERROR' })
  else if (offer?.resultStatus === RESULT_STATUS_INVALID_TOKEN) showTimeoutDialog({ onConfirm: leaveOffer })
  else showTryLaterAlert()
}

function* keepOffer(offer: LoanOfferResult, { isAppCompleted }: LoanOfferRequest['detail']) {
  const { lnAcctNo, bankAcctFlag } = offer
  const isFromLink = yield* select(state => state.app.isRouteFromDeepLink)
  if (lnAcctNo && !isFromLink) yield* keepQuietly(() => applicationRecord.merge({ loanAccountNo: lnAcctNo }))
  yield* put(getLoanOfferResultSuccess(offer))
  if (bankAcctFlag || !isAppCompleted || !isFromLink) return
  // With the bank proof a visit by link is at its end.
  yield* put(setIsRouteFromDeepLink(false))
  yield* put(resetApplication())
}

function* getCurrentStageAction({ payload }: StageAction) {
  const { haveLoading, silent, successCallback, failureCallback } = payload
  if (haveLoading) yield* put(changeLoading(true))
  const answer = yield* answerOf(() => LoanOfferService.getCurrentStage(payload.request, silent))
  if (haveLoading) yield* put(changeLoading(false))

  // An answer without a stage must not pass for one: home would offer to apply once more.
  if (!answer || !isGood(answer) || !answer.data?.currentStage) {
    yield* put(getCurrentStageFailure())
    failureCallback?.()
    if (answer && !silent) showTryLaterAlert()
    return
  }
  successCallback?.(yield* keepStage(payload, { ...answer.data, currentStage: answer.data.currentStage }))
}

type Stage = NonNullable<StageReport['stage']>

function* keepStage(
  { request, silent, getOfferDetail = true }: StageAction['payload'],
  status: Parameters<typeof getCurrentStageSuccess>[0] & { currentStage: Stage },
) {
  const { currentStage, loanAccountNo, officerNameEN, officerNameZH, officerContact } = status
  const { isRouteFromDeepLink, firstTimeStatusChecking } = yield* select(state => state.app)
  const { previousStage, customerId } = (yield* keepQuietly(applicationRecord.read)) ?? {}
  const news = {
    ...(currentStage === STL_STAGE.LOAN_CONFIRMATION_STAGE && loanAccountNo && { loanAccountNo }),
    ...(!isRouteFromDeepLink && { stage: currentStage }),
  }
  // An empty record would pass for an application of this phone.
  if (Object.keys(news).length) yield* keepQuietly(() => applicationRecord.merge(news))
  yield* put(getCurrentStageSuccess({ ...status, previousStage }))
  if (getOfferDetail && currentStage === STL_STAGE.LOAN_OFFER_STAGE) {
    yield* put(getLoanOfferResult({ detail: yield* call(applicationToSend), hideLoading: true, silent }))
  }
  return {
    stage: currentStage,
    previousStage,
    triggerPopUp: currentStage !== previousStage || firstTimeStatusChecking,
    firstTimeCheck: firstTimeStatusChecking,
    silent,
    referenceNumber: request.referenceNumber,
    nonce: request.nonce,
    loanAccountNo,
    customerId,
    contactDetail: { officerNameEN, officerNameZH, officerContact },
  }
}
