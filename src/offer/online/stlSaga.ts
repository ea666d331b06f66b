import { call, put, select } from 'typed-redux-saga'
import { showAlert, showTryLaterAlert } from '@/core/alerts'
import { setIsRouteFromDeepLink } from '@/core/appSlice'
import { ask, tellWhy } from '@/core/ask'
import { commit } from '@/core/commit'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { applicationRecord } from '@/core/helpers/applicationRecord'
import { LoanApplicationConstants } from '@/core/tables/resultCodes'
import { STL_STAGE, type StlStage } from '@/core/tables/stages'
import { onEvery, onFirst } from '@/core/workflow'
import { showTimeoutDialog } from '@/shared/flow/sessionDialogs'
import { confirmationSaga } from './confirmation/confirmationSaga'
import { LoanOfferService } from './loanOfferService'
import type { LoanOfferResult } from './offerReplies'
import { applicationToSend, isClosed, leaveOffer, openedApplication } from './openedApplication'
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
import type { LoanOfferRequest, LoanStatus } from './types'

const { RESULT_STATUS_INVALID_TOKEN } = LoanApplicationConstants

type OfferAction = ReturnType<typeof getLoanOfferResult>
const isOfferRequest = (commits: boolean) => (action: { type: string }) =>
  getLoanOfferResult.match(action) && !!action.payload.look === commits

type StageAction = ReturnType<typeof getCurrentStage>
const isStageRequest = (isSilent: boolean) => (action: { type: string }) =>
  getCurrentStage.match(action) && !!action.payload.silent === isSilent

export function* rootStlSaga() {
  yield* onEvery(validateReferenceNo, validateReferenceNoAction)
  yield* onEvery(checkLoanOfferSMSNonce, checkLoanOfferSMSNonceAction)
  yield* onEvery(checkPreapprovalFormStatus, checkPreapprovalFormStatusAction)
  yield* onEvery<OfferAction>(isOfferRequest(false), getLoanOfferResultAction)
  // What changes the application is sent once, however often that is pressed.
  yield* onFirst<OfferAction>(isOfferRequest(true), getLoanOfferResultAction)
  // What home asks by itself must not swallow the customer's own question.
  yield* onFirst<StageAction>(isStageRequest(true), getCurrentStageAction)
  yield* onFirst<StageAction>(isStageRequest(false), getCurrentStageAction)
  yield* confirmationSaga()
}

/** Whose offer it is, by identity card, birth date and number. */
function* validateReferenceNoAction({ payload }: ReturnType<typeof validateReferenceNo>) {
  const { successCallback, ...request } = payload
  const answer = yield* ask(() => LoanOfferService.validateReferenceNo(request))
  const tellOfData = () => showAlert({ message: 'common:DATA_ERROR' })
  if (answer.outcome !== 'good') {
    yield* put(validateReferenceNoFailure(undefined))
    return tellWhy(answer, {}, answer.code ? tellOfData : undefined)
  }
  const { tokenValid, granted } = answer.data
  if (!tokenValid) return showAlert({ message: 'common:ALERT.SESSION_EXPIRED' })
  if (!granted) return tellOfData()
  yield* put(validateReferenceNoSuccess(answer.data))
  successCallback()
}

function* checkLoanOfferSMSNonceAction({ payload }: ReturnType<typeof checkLoanOfferSMSNonce>) {
  if (!payload.referenceNo || !payload.nonce) return
  const answer = yield* ask(() => LoanOfferService.checkLoanOfferSMSNonce(payload), { overlay: false })
  if (answer.outcome !== 'good') yield* put(checkLoanOfferSMSNonceFailure(undefined))
  else if (answer.data.result) yield* put(checkLoanOfferSMSNonceSuccess(answer.data))
}

function* checkPreapprovalFormStatusAction({ payload }: ReturnType<typeof checkPreapprovalFormStatus>) {
  if (!payload.preApprovalReferenceNumber || !payload.submitTime) return
  const answer = yield* ask(() => LoanOfferService.checkPreapprovalFormStatus(payload), { overlay: false })
  if (answer.outcome === 'good') yield* put(checkPreapprovalFormStatusSuccess(answer.data))
  else yield* put(checkPreapprovalFormStatusFailure(undefined))
}

function* getLoanOfferResultAction({ payload }: OfferAction) {
  const { detail, hideLoading, silent, look, successCallback, failureCallback } = payload
  const opened = yield* openedApplication()
  const send = () => LoanOfferService.loanOfferResult(detail, payload)
  const overlay = !hideLoading
  const answer = yield* look ? commit(send, { overlay, look }) : ask(send, { overlay })
  if (yield* isClosed(opened)) return failureCallback?.()
  if (answer.outcome === 'good') {
    yield* keepOffer(answer.data, detail)
    return successCallback?.(answer.data)
  }
  yield* put(getLoanOfferResultFailure(undefined))
  if (look && answer.outcome === 'lost') return
  failureCallback?.()
  if (silent) return
  const words = { [RESULT_STATUS_INVALID_TOKEN]: () => showTimeoutDialog({ onConfirm: leaveOffer }) }
  tellWhy(answer, words, answer.code ? showTryLaterAlert : undefined)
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
  const { request, haveLoading = false, silent, successCallback, failureCallback } = payload
  const answer = yield* ask(() => LoanOfferService.getCurrentStage(request, silent), { overlay: haveLoading })
  if (answer.outcome === 'good') return successCallback?.(yield* keepStage(payload, answer.data))
  yield* put(getCurrentStageFailure())
  failureCallback?.()
  if (!silent) tellWhy(answer, {}, showTryLaterAlert)
}

function* keepStage(
  { request, silent, getOfferDetail = true }: StageAction['payload'],
  status: LoanStatus & { currentStage: StlStage },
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
    yield* put(getLoanOfferResult({ detail: applicationToSend(), isToAccept: true, hideLoading: true, silent }))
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

/** For the phone's record: a store that fails must not turn the lender's good answer into a failure. */
const keepQuietly = <T>(work: () => Promise<T>) =>
  call(() =>
    work().catch(error => {
      captureErrorWithExtraData(error)
      return undefined
    }),
  )
