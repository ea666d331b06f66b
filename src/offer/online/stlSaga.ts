import { put, select, type SagaGenerator, spawn } from 'typed-redux-saga'
import { showAlert, showTryLaterAlert } from '@/core/alerts'
import { callGateway, showFailure } from '@/core/callGateway'
import { commit } from '@/core/commit'
import { isRejectedByLender } from '@/core/gateway/answers'
import { applicationRecord } from '@/core/helpers/applicationRecord'
import { trackCurrentScreen } from '@/core/navigation'
import { LoanApplicationConstants } from '@/core/tables/resultCodes'
import { STL_STAGE, type StlStage } from '@/core/tables/stages'
import { onEvery, onLeading } from '@/core/sagaWatchers'
import { showTimeoutDialog } from '@/shared/flow/sessionDialogs'
import { onlineConfirmationSaga } from './confirmation/onlineConfirmationSaga'
import { isApplicationUnknown, LoanOfferService } from './loanOfferService'
import { trackOpenLoan, isOfferFlowInFront, getRefusedOfferHandler } from './offerFlow'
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
  validateReferenceNo,
  validateReferenceNoFailure,
  validateReferenceNoSuccess,
} from './stlSlice'
import type { LoanStatus, StageReport } from './types'
import { callWithoutThrowing, updateRecord } from './updateRecord'

type OfferAction = ReturnType<typeof getLoanOfferResult>
const isOfferRequest = (commits: boolean) => (action: { type: string }) =>
  getLoanOfferResult.match(action) && !!action.payload.checkOutcome === commits

type StageAction = ReturnType<typeof getCurrentStage>
/**
 * Returns who requests the stage: the home screen by itself, the customer, or a customer who is about to reply to an
 * offer.
 */
const getRequester = ({ silent, isBeforeReply }: StageAction['payload']) =>
  isBeforeReply ? 'answer' : silent ? 'home' : 'customer'

/**
 * Runs the sagas of loans that were applied for online (`stl`): the login to an offer, the check of a link from a text
 * message, the stage of the application, the offer, and its confirmation. Also runs the saga that reports to the lender
 * how far the customer is with a prioritised approval.
 */
export function* rootStlSaga() {
  yield* onEvery(validateReferenceNo, validateReferenceNoAction)
  yield* onEvery(checkLoanOfferSMSNonce, checkLoanOfferSMSNonceAction)
  yield* onEvery(checkPreapprovalFormStatus, checkPreapprovalFormStatusAction)
  yield* onEvery<OfferAction>(isOfferRequest(false), getLoanOfferResultAction)
  // A request that changes the application is sent only once, even if the button is pressed twice.
  yield* onLeading<OfferAction>(isOfferRequest(true), getLoanOfferResultAction)
  // A running request only suppresses further ones with the same purpose, about the same application.
  yield* onLeading<StageAction>(
    getCurrentStage.match,
    getCurrentStageAction,
    ({ payload }) => `${getRequester(payload)} ${payload.request.referenceNumber} ${payload.request.nonce}`,
  )
  yield* onlineConfirmationSaga()
}

/** Checks whether a customer may see an offer, by their identity card number, birth date and mobile number. */
function* validateReferenceNoAction({ payload }: ReturnType<typeof validateReferenceNo>) {
  const { successCallback, ...request } = payload
  const isHere = trackCurrentScreen()
  const answer = yield* callGateway(() => LoanOfferService.validateReferenceNo(request))
  if (!isHere()) return
  const showDataError = () => showAlert({ message: 'common:DATA_ERROR' })
  if (answer.outcome !== 'good') {
    yield* put(validateReferenceNoFailure(undefined))
    return showFailure(answer, {}, answer.status === 200 && answer.code ? showDataError : undefined)
  }
  const { tokenValid, granted, referenceNumber = request.referenceNumber } = answer.data
  if (!tokenValid) return showAlert({ message: 'common:ALERT.SESSION_EXPIRED' })
  if (!granted) return showDataError()
  yield* put(validateReferenceNoSuccess({ ...answer.data, referenceNumber }))
  successCallback()
}

function* checkLoanOfferSMSNonceAction({ payload }: ReturnType<typeof checkLoanOfferSMSNonce>) {
  if (!payload.referenceNo || !payload.nonce) return
  const answer = yield* callGateway(() => LoanOfferService.checkLoanOfferSMSNonce(payload), { overlay: false })
  if (answer.outcome !== 'good') yield* put(checkLoanOfferSMSNonceFailure(undefined))
  else if (answer.data.result) yield* put(checkLoanOfferSMSNonceSuccess(answer.data))
}

function* checkPreapprovalFormStatusAction({ payload }: ReturnType<typeof checkPreapprovalFormStatus>) {
  if (!payload.preApprovalReferenceNumber || !payload.submitTime) return
  const answer = yield* callGateway(() => LoanOfferService.checkPreapprovalFormStatus(payload), { overlay: false })
  if (answer.outcome === 'good') yield* put(checkPreapprovalFormStatusSuccess(answer.data))
  else yield* put(checkPreapprovalFormStatusFailure(undefined))
}

/** Requests the offer. If that changes the application, a lost answer leads to `checkOutcome`. */
function* getLoanOfferResultAction({ payload }: OfferAction) {
  const { detail, hideLoading, checkOutcome, successCallback, failureCallback } = payload
  const isOpen = trackOpenLoan()
  const wasInOfferFlow = isOfferFlowInFront()
  const send = () => LoanOfferService.loanOfferResult(detail, payload)
  const overlay = !hideLoading
  const answer = yield* checkOutcome ? commit(send, { overlay, checkOutcome }) : callGateway(send, { overlay })
  if (!isOpen()) return
  if (answer.outcome === 'good') {
    // A branch loan sends this request too, without a `requestType`. Its answer must not replace the offer of the open
    // online loan.
    if (detail.requestType) yield* put(getLoanOfferResultSuccess(answer.data))
    successCallback?.(answer.data)
    const { lnAcctNo } = answer.data
    // Not awaited, because the phone's storage may be slow. Until this saga ends, the next reply to the offer would be
    // ignored.
    if (lnAcctNo) yield* spawn(updateRecord, detail.referenceNumber, { loanAccountNo: lnAcctNo })
    return
  }
  yield* put(getLoanOfferResultFailure(undefined))
  if (checkOutcome && answer.outcome === 'lost') return
  failureCallback?.()
  const onConfirm = getRefusedOfferHandler(wasInOfferFlow)
  const handlers = { [LoanApplicationConstants.RESULT_STATUS_INVALID_TOKEN]: () => showTimeoutDialog({ onConfirm }) }
  showFailure(answer, handlers, answer.code ? showTryLaterAlert : undefined)
}

function* getCurrentStageAction({ payload }: StageAction) {
  const { request, haveLoading = false, silent, isBeforeReply } = payload
  const { successCallback, failureCallback, unknownCallback } = payload
  const answer = yield* callGateway(() => LoanOfferService.getCurrentStage(request, silent), { overlay: haveLoading })
  if (answer.outcome === 'good') return successCallback?.(yield* storeStage(payload, answer.data))
  yield* put(getCurrentStageFailure())
  failureCallback?.()
  // Without `nonceCreateDate`, as on another phone, the lender may refuse to return the stage of an old offer. That
  // counts as unknown, unless the customer is about to reply to the offer.
  // If the HTTP client has shown an alert (`isShown`), the lender hasn't read the request.
  const isRefusedWithoutDate =
    !request.nonceCreateDate && !isBeforeReply && !answer.isShown && isRejectedByLender(answer)
  if ((isApplicationUnknown(answer) || isRefusedWithoutDate) && unknownCallback) return unknownCallback()
  if (!silent) showFailure(answer, {}, showTryLaterAlert)
}

/** How long the lender may take to report the next stage after a signature. */
const SIGNATURE_DELAY_MS = 3_600_000

/**
 * Returns the stage that the lender has reported. If that is the signature of a loan that was signed in the last hour,
 * returns the next stage. Otherwise the borrower would try to sign the loan again.
 */
function* correctStage(referenceNumber: string | undefined, stage: StlStage) {
  if (stage !== STL_STAGE.LOAN_CONFIRMATION_STAGE) return stage
  const sent = yield* callWithoutThrowing(() => applicationRecord.readFor(referenceNumber))
  const isJustSigned = Math.abs(Date.now() - Date.parse(sent?.signedAt ?? '')) < SIGNATURE_DELAY_MS
  return isJustSigned ? STL_STAGE.LOAN_WAIT_FOR_DB_STAGE : stage
}

/** Stores the stage, and returns the report for `successCallback`. */
function* storeStage(
  { request, silent }: StageAction['payload'],
  status: LoanStatus & { currentStage: StlStage },
): SagaGenerator<StageReport> {
  const { loanAccountNo, officerNameEN, officerNameZH, officerContact } = status
  const currentStage = yield* correctStage(request.referenceNumber, status.currentStage)
  const { firstTimeStatusChecking } = yield* select(state => state.app)
  const isToConfirm = currentStage === STL_STAGE.LOAN_CONFIRMATION_STAGE && loanAccountNo
  const fields = { stage: currentStage, ...(isToConfirm && { loanAccountNo }) }
  const sent = yield* updateRecord(request.referenceNumber, fields)
  const previousStage = sent?.previousStage
  // The home screen shows only the status of the application that was sent from this phone.
  yield* put(getCurrentStageSuccess(sent ? { ...status, currentStage, previousStage } : {}))
  return {
    stage: currentStage,
    previousStage,
    triggerPopUp: currentStage !== previousStage || firstTimeStatusChecking,
    firstTimeCheck: firstTimeStatusChecking,
    silent,
    referenceNumber: request.referenceNumber,
    nonce: request.nonce,
    loanAccountNo,
    customerId: sent?.customerId,
    sent,
    contactDetail: { officerNameEN, officerNameZH, officerContact },
  }
}
