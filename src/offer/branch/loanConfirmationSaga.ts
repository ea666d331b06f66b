import { call, fork, put, select } from 'typed-redux-saga'
import { otp2Selector, otpRequestReducer } from '@/core/otpSlice'
import { changeLoading } from '@/core/appSlice'
import { navigate, replaceScreen } from '@/core/navigation'
import { pick } from '@/core/pick'
import { store } from '@/core/store'
import { LOANCONFIRMATION_FORM } from '@/core/tables/formNames'
import { ErrorConstants, LoanApplicationConstants } from '@/core/tables/resultCodes'
import { ROUTES } from '@/core/tables/routes'
import { onEvery, onFirst } from '@/core/workflow'
import { BULK_UPDATE_FORMS, formStore } from '@/forms/formStore'
import { i18n } from '@/i18n/translator'
import { answerOf, CHANGED, isGood, lookUpAnew, NO_MATCH, RETRY_LATER } from '@/offer/answers'
import { loanOfferConfirmVerify, updateStlApplication } from '@/offer/online/stlSlice'
import { CONFIRMED_FIGURES } from '@/offer/signing/loanConfirmationDetail'
import { fetchSignedAgreement } from '@/offer/signing/signedAgreement'
import { showTimeoutDialog } from '@/shared/flow/sessionDialogs'
import { showAlert, showTryLaterAlert } from '@/core/alerts'
import { LoanConfirmationService } from './loanConfirmationService'
import {
  confirmLoanConfirmation,
  confirmLoanConfirmationFailure,
  confirmLoanConfirmationSuccess,
  getLoanAgreementFile,
  getLoanConfirmation,
  getLoanConfirmationDetail,
  getLoanConfirmationFailure,
  getLoanConfirmationSuccess,
  loanApplicationSelector,
  loanConfirmVerify,
  loanConfirmVerifyFailure,
  updateApplication,
  updateLoanConfirmationDetail,
} from './loanConfirmationSlice'

const { RESULT_STATUS_OK, RESULT_STATUS_INVALID_TOKEN } = LoanApplicationConstants
/** The loan was applied for online after all. */
const IS_ONLINE = '1102'
/** Each loan is agreed to anew. */
const NOTHING_AGREED = { thirdPartyConsent1: false, thirdPartyConsent2: false, dda: false, loanAgreement: false }

export function* rootLoanConfirmationSaga() {
  yield* onEvery(getLoanConfirmation, getLoanConfirmationAction)
  yield* onEvery(getLoanConfirmationDetail, getLoanConfirmationDetailAction)
  yield* onEvery(loanConfirmVerify, loanConfirmVerifyAction)
  // One press, one loan.
  yield* onFirst(confirmLoanConfirmation, confirmLoanConfirmationAction)
  yield* onFirst(getLoanAgreementFile, getLoanAgreementFileAction)
}

function* loanConfirmVerifyAction({ payload: { request } }: ReturnType<typeof loanConfirmVerify>) {
  const { loanAccountNo, customerId, dob } = request
  yield* put(changeLoading(true))
  yield* put(updateApplication({ loanAccountNo, customerId, dob }))
  const answer = yield* answerOf(() => LoanConfirmationService.loanConfirmationVerify(request))
  yield* put(changeLoading(false))
  const { resultStatus, mobile = '', countryCode } = answer?.data ?? {}
  if (resultStatus === RESULT_STATUS_OK) {
    const verifySuccessCallback = () => void store.dispatch(getLoanConfirmationDetail())
    yield* put(
      otpRequestReducer({
        countryCode: countryCode || '852',
        mobileNo: mobile,
        usage: 'LOAN_CONFIRMATION',
        nextPage: ROUTES.LoanConfirmationDetail,
        successCallback: () => navigate(ROUTES.LoanConfirmationOTP, { verifySuccessCallback, maskPhone: true }),
      }),
    )
    return
  }
  if (resultStatus === IS_ONLINE) {
    const unknown = { nonce: undefined, nonceCreateDate: undefined, referenceNumber: undefined }
    yield* put(updateStlApplication({ ...unknown, requestType: 'OTP', loanAccountNo, customerId, dob }))
    yield* put(loanOfferConfirmVerify({ request }))
    return
  }
  yield* put(loanConfirmVerifyFailure())
  if (!answer) return
  if (!isGood(answer) || resultStatus === RETRY_LATER) return showTryLaterAlert()
  showAlert({
    header: 'loanConfirmation:invalid_popup.title',
    message: 'loanConfirmation:invalid_popup.message',
    primaryBtnTitle: 'loanConfirmation:invalid_popup.primary_btn',
  })
}

function* getLoanConfirmationDetailAction() {
  const { loanAccountNo, customerId, dob } = yield* select(loanApplicationSelector)
  yield* put(updateApplication({ referenceNumber: loanAccountNo }))
  yield* put(getLoanConfirmation({ referenceNumber: loanAccountNo, customerId, dob }))
}

function* numberProof() {
  const { token, mobileNo, countryCode } = yield* select(otp2Selector)
  return { tempJwtToken: token, mobile: mobileNo, countryCode }
}

function* getLoanConfirmationAction({ payload }: ReturnType<typeof getLoanConfirmation>) {
  yield* put(changeLoading(true))
  const proof = yield* numberProof()
  const answer = yield* answerOf(() => LoanConfirmationService.loanConfirmationDetail(payload, proof))
  yield* put(changeLoading(false))
  // By the time of a late answer the next borrower may hold the phone.
  if ((yield* select(loanApplicationSelector)).loanAccountNo !== payload.referenceNumber) return
  const { data } = answer ?? {}
  const loan = data?.applicationDetail
  if (answer && isGood(answer) && data?.resultStatus === RESULT_STATUS_OK && loan) {
    yield* put(getLoanConfirmationSuccess(data))
    yield* put(updateLoanConfirmationDetail(true))
    formStore.dispatch({ type: BULK_UPDATE_FORMS, payload: { [LOANCONFIRMATION_FORM]: { values: NOTHING_AGREED } } })
    yield* put(updateApplication(pick(loan, CONFIRMED_FIGURES)))
    // The customer need not wait for the paper.
    yield* fork(getLoanAgreementFileAction)
    replaceScreen(ROUTES.LoanConfirmationDetail)
    return
  }
  yield* put(getLoanConfirmationFailure(undefined))
  if (!answer) return
  if (data?.resultStatus === RESULT_STATUS_INVALID_TOKEN) showTimeoutDialog({ onConfirm: lookUpAnew })
  else showTryLaterAlert()
}

/** It is there before the borrower asks for it. */
function* getLoanAgreementFileAction() {
  yield* call(fetchSignedAgreement, false, { silent: true })
}

function* confirmLoanConfirmationAction({ payload }: ReturnType<typeof confirmLoanConfirmation>) {
  const { detail, hideLoading, successCallback, failureCallback } = payload
  if (!hideLoading) yield* put(changeLoading(true))
  const proof = yield* numberProof()
  const answer = yield* answerOf(() => LoanConfirmationService.loanConfirmationConfirm(detail, proof))
  if (!hideLoading) yield* put(changeLoading(false))
  const { data } = answer ?? {}
  if (answer && isGood(answer) && data?.resultStatus === RESULT_STATUS_OK) {
    yield* put(confirmLoanConfirmationSuccess(data))
    yield* put(updateApplication({ referenceNumber: data.referenceNumber }))
    successCallback?.(data)
    return
  }
  yield* put(confirmLoanConfirmationFailure())
  failureCallback?.()
  if (!answer) return
  switch (data?.resultStatus) {
    case CHANGED:
      return showTimeoutDialog({ onConfirm: lookUpAnew, message: i18n.t('common:LOAN_ACCEPTANCE.APPL_CHANGED') })
    case ErrorConstants.INVALID_TEMP_JWT:
    case NO_MATCH:
      return showTimeoutDialog({ onConfirm: lookUpAnew })
    default:
      showTryLaterAlert()
  }
}
