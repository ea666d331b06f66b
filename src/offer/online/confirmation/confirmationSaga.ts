import { call, put, select } from 'typed-redux-saga'
import { otp2Selector, otpRequestReducer, type OtpVerification } from '@/core/otpSlice'
import { changeLoading, setHomePage, setIsRouteFromDeepLink } from '@/core/appSlice'
import { formatHKID } from '@/core/helpers/formats'
import { replace, replaceScreen } from '@/core/navigation'
import { store } from '@/core/store'
import { CONTACT_FORM } from '@/core/tables/formNames'
import { LoanApplicationConstants } from '@/core/tables/resultCodes'
import { ROUTES } from '@/core/tables/routes'
import { onEvery, onFirst } from '@/core/workflow'
import { BULK_UPDATE_FORMS, formStore } from '@/forms/formStore'
import {
  answerOf,
  CHANGED,
  isClosed,
  isGood,
  leaveOffer,
  NO_MATCH,
  openedApplication,
  RETRY_LATER,
} from '@/offer/answers'
import { loanApplicationSelector } from '@/offer/branch/loanConfirmationSlice'
import { fetchSignedAgreement } from '@/offer/signing/signedAgreement'
import { getReferralCodeRequest } from '@/referral/mgm/mgmSlice'
import { showTimeoutDialog } from '@/shared/flow/sessionDialogs'
import { showAlert, showTryLaterAlert } from '@/core/alerts'
import { applicationToSend } from '@/offer/online/applicationToSend'
import { LoanOfferService } from '@/offer/online/loanOfferService'
import {
  confirmLoanOfferConfirmation,
  confirmLoanOfferConfirmationFailure,
  confirmLoanOfferConfirmationSuccess,
  getLoanOfferConfirmation,
  getLoanOfferConfirmationFailure,
  getLoanOfferConfirmationSuccess,
  getOfferConfirmationDetail,
  getStlLoanAgreementFile,
  loanOfferConfirmVerify,
  loanOfferConfirmVerifyFailure,
  logLoanConfirmAuditTrail,
  stlApplicationSelector,
  updateConfirmationDetail,
  updateStlApplication,
} from '@/offer/online/stlSlice'

const { RESULT_STATUS_OK, RESULT_STATUS_INVALID_TOKEN } = LoanApplicationConstants
/** An application makes the same declarations in the same form. The loan wants them once more. */
const NOTHING_DECLARED = { noRelationToThirdParty: false, thirdPartyIsNotCharged: false }

/** The confirmation of a loan that was applied for online. */
export function* confirmationSaga() {
  yield* onEvery(getLoanOfferConfirmation, getLoanOfferConfirmationAction)
  yield* onEvery(getOfferConfirmationDetail, getOfferConfirmationDetailAction)
  yield* onEvery(loanOfferConfirmVerify, loanOfferConfirmVerifyAction)
  // One press, one loan.
  yield* onFirst(confirmLoanOfferConfirmation, confirmLoanOfferConfirmationAction)
  yield* onEvery(getStlLoanAgreementFile, getStlLoanAgreementFileAction)
  yield* onEvery(logLoanConfirmAuditTrail, logLoanConfirmAuditTrailAction)
}

function* loanOfferConfirmVerifyAction({ payload: { request } }: ReturnType<typeof loanOfferConfirmVerify>) {
  yield* put(changeLoading(true))
  const answer = yield* answerOf(() => LoanOfferService.loanConfirmationVerify(request))
  yield* put(changeLoading(false))
  const { resultStatus, mobile = '', countryCode } = answer?.data ?? {}
  if (resultStatus === RESULT_STATUS_OK) {
    yield* put(setHomePage(ROUTES.HomeScreen))
    yield* put(
      otpRequestReducer({
        countryCode: countryCode || '852',
        mobileNo: mobile,
        usage: 'LOAN_OFFER',
        nextPage: ROUTES.LoanSummary,
        successCallback: () =>
          replace(ROUTES.LoanOffer, {
            screen: ROUTES.VerificationToLoanConfirmation,
            params: { verifySuccessCallback: ({ token }: OtpVerification) => openLoan(mobile, token) },
          }),
      }),
    )
    return
  }
  yield* put(loanOfferConfirmVerifyFailure())
  if (!answer) return
  if (!isGood(answer) || resultStatus === RETRY_LATER) showTryLaterAlert()
  else showAlert({ message: 'common:DATA_ERROR' })
}

function openLoan(mobile: string, token: string) {
  store.dispatch(updateStlApplication({ token }))
  store.dispatch(getOfferConfirmationDetail({ mobile, token }))
}

function* getOfferConfirmationDetailAction({ payload }: ReturnType<typeof getOfferConfirmationDetail>) {
  const { referenceNumber, loanAccountNo, token, nonce, nonceCreateDate, requestType, customerId, dob } =
    yield* select(stlApplicationSelector)
  const proof = requestType === 'OTP' ? payload.token : token
  const application = { referenceNumber, loanAccountNo, nonce, nonceCreateDate, requestType, customerId, dob }
  const model = { ...application, token: proof, mobile: payload.mobile }
  yield* put(getLoanOfferConfirmation({ model, nextRoute: ROUTES.LoanSummary }))
}

function* getLoanOfferConfirmationAction({ payload }: ReturnType<typeof getLoanOfferConfirmation>) {
  const { model, nextRoute } = payload
  const opened = yield* openedApplication()
  yield* put(changeLoading(true))
  const answer = yield* answerOf(() => LoanOfferService.loanOfferConfirmationDetail(model))
  yield* put(changeLoading(false))
  if (yield* isClosed(opened)) return
  const { data } = answer ?? {}
  if (answer && isGood(answer) && data?.resultStatus === RESULT_STATUS_OK && data.applicationDetail) {
    yield* put(getLoanOfferConfirmationSuccess(data))
    yield* put(updateConfirmationDetail(false))
    formStore.dispatch({ type: BULK_UPDATE_FORMS, payload: { [CONTACT_FORM]: { values: NOTHING_DECLARED } } })
    if (nextRoute) replaceScreen(nextRoute)
    return
  }
  yield* put(getLoanOfferConfirmationFailure(payload))
  if (!answer) return
  if (data?.resultStatus === RESULT_STATUS_INVALID_TOKEN) showTimeoutDialog({ onConfirm: leaveOffer })
  else showTryLaterAlert()
}

function* confirmLoanOfferConfirmationAction({ payload }: ReturnType<typeof confirmLoanOfferConfirmation>) {
  const { detail, hideLoading, successCallback, failureCallback } = payload
  if (!hideLoading) yield* put(changeLoading(true))
  const answer = yield* answerOf(() => LoanOfferService.confirmLoanOfferConfirmation(detail))
  if (!hideLoading) yield* put(changeLoading(false))
  const { data } = answer ?? {}
  if (answer && isGood(answer) && data?.resultStatus === RESULT_STATUS_OK) {
    yield* put(confirmLoanOfferConfirmationSuccess(data))
    yield* put(updateConfirmationDetail(true))
    // Neither the customer nor the next confirmation need wait for the paper.
    yield* put(getStlLoanAgreementFile())
    const callbacks = { successCallback, failureCallback: successCallback }
    yield* put(getReferralCodeRequest({ customerId: formatHKID(detail.customerId), isSTL: true, ...callbacks }))
    yield* put(setIsRouteFromDeepLink(false))
    return
  }
  yield* put(confirmLoanOfferConfirmationFailure())
  failureCallback?.()
  if (!answer) return
  if (!isGood(answer)) showTryLaterAlert()
  else if (data?.resultStatus === CHANGED) showTimeoutDialog({ onConfirm: leaveOffer })
  else if (data?.resultStatus === NO_MATCH) showAlert({ message: 'common:DATA_ERROR' })
  else showTryLaterAlert()
}

/** It is there before the borrower asks for it. */
function* getStlLoanAgreementFileAction() {
  yield* call(fetchSignedAgreement, true, { silent: true })
}

function* lookedUpApplication() {
  const { loanAccountNo, customerId, dob, referenceNumber } = yield* select(loanApplicationSelector)
  const { token, mobileNo: mobile } = yield* select(otp2Selector)
  return { loanAccountNo, customerId, dob, referenceNumber, mobile, token }
}

function* logLoanConfirmAuditTrailAction({ payload }: ReturnType<typeof logLoanConfirmAuditTrail>) {
  const application = yield* call(payload.loanType ? applicationToSend : lookedUpApplication)
  yield* answerOf(() => LoanOfferService.logLoanConfirmAuditTrail(application, payload.currentAction))
}
