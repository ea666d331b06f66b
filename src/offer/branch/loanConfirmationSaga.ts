import { call, fork, put, select } from 'typed-redux-saga'
import { showAlert, showTryLaterAlert } from '@/core/alerts'
import { callGateway, showFailure } from '@/core/callGateway'
import { commit } from '@/core/commit'
import { trackCurrentScreen, goBack, isStackInFront, navigate, replaceIfOpen } from '@/core/navigation'
import { otp2Selector, otpRequestReducer, resetOtp } from '@/core/otpSlice'
import { pick } from '@/core/pick'
import { store } from '@/core/store'
import { LOANCONFIRMATION_FORM } from '@/core/tables/formNames'
import { ErrorConstants, LoanApplicationConstants, RESULT_CODES } from '@/core/tables/resultCodes'
import { ROUTES } from '@/core/tables/routes'
import { onEvery, onLeading } from '@/core/sagaWatchers'
import { BULK_UPDATE_FORMS, formStore } from '@/forms/formStore'
import { i18n } from '@/i18n/translator'
import { loanOfferConfirmVerify } from '@/offer/online/stlSlice'
import { CONFIRMED_FIELDS } from '@/offer/signing/loanConfirmationDetail'
import { createSignatureOutcomeCheck, isSignedOrExpired } from '@/offer/signing/createSignatureOutcomeCheck'
import { fetchAgreementFile } from '@/offer/signing/fetchAgreementFile'
import { showSignedAlert } from '@/offer/signing/showSignedAlert'
import { showTimeoutDialog } from '@/shared/flow/sessionDialogs'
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
  resetLoanApplication,
  updateApplication,
  updateLoanConfirmationDetail,
} from './loanConfirmationSlice'

/** Each loan needs consents of its own. */
const NO_CONSENTS = { thirdPartyConsent1: false, thirdPartyConsent2: false, dda: false, loanAgreement: false }

/**
 * Runs the sagas with which a customer confirms a loan that a branch has granted: lookup, details, signature and
 * download of the agreement.
 */
export function* rootLoanConfirmationSaga() {
  yield* onEvery(getLoanConfirmation, getLoanConfirmationAction)
  yield* onEvery(getLoanConfirmationDetail, getLoanConfirmationDetailAction)
  yield* onEvery(loanConfirmVerify, loanConfirmVerifyAction)
  // Two presses sign a loan only once.
  yield* onLeading(confirmLoanConfirmation, confirmLoanConfirmationAction)
  yield* onLeading(getLoanAgreementFile, getLoanAgreementFileAction)
}

/**
 * Looks up a loan and sends a one-time password to its borrower. A loan that was applied for online continues in the
 * online flow.
 */
function* loanConfirmVerifyAction({ payload: { request } }: ReturnType<typeof loanConfirmVerify>) {
  const isHere = trackCurrentScreen()
  const answer = yield* callGateway(() => LoanConfirmationService.loanConfirmationVerify(request))
  if (!isHere()) return
  if (answer.outcome === 'good') {
    const { mobile, countryCode } = answer.data
    const verifySuccessCallback = () => void store.dispatch(getLoanConfirmationDetail())
    yield* put(
      otpRequestReducer({
        countryCode: countryCode || '852',
        mobileNo: mobile,
        usage: 'LOAN_CONFIRMATION',
        nextPage: ROUTES.LoanConfirmationDetail,
        successCallback: () =>
          isHere() && navigate(ROUTES.LoanConfirmationOTP, { verifySuccessCallback, maskPhone: true }),
      }),
    )
    return
  }
  if (answer.code === RESULT_CODES.IS_ONLINE) {
    yield* put(loanOfferConfirmVerify({ request }))
    return
  }
  yield* put(loanConfirmVerifyFailure())
  showFailure(answer, { [RESULT_CODES.RETRY_LATER]: showTryLaterAlert }, answer.code ? showNoMatch : showTryLaterAlert)
}

const showNoMatch = () =>
  showAlert({
    header: 'loanConfirmation:invalid_popup.title',
    message: 'loanConfirmation:invalid_popup.message',
    primaryBtnTitle: 'loanConfirmation:invalid_popup.primary_btn',
  })

function* getLoanConfirmationDetailAction() {
  const { loanAccountNo, customerId, dob } = yield* select(loanApplicationSelector)
  yield* put(updateApplication({ referenceNumber: loanAccountNo }))
  yield* put(getLoanConfirmation({ referenceNumber: loanAccountNo, customerId, dob }))
}

/** Requests the details of the loan after the one-time password, and opens the loan. */
function* getLoanConfirmationAction({ payload }: ReturnType<typeof getLoanConfirmation>) {
  const isHere = trackCurrentScreen()
  const { token: tempJwtToken, mobileNo: mobile, countryCode } = yield* select(otp2Selector)
  const proof = { tempJwtToken, mobile, countryCode }
  // The proof is stored with the loan. Before the loan is signed, another person may verify their number on this
  // phone.
  yield* put(updateApplication(proof))
  const answer = yield* callGateway(() => LoanConfirmationService.loanConfirmationDetail(payload, proof))
  // By the time of a late answer, another borrower may have opened their loan.
  if (!isHere() || (yield* select(loanApplicationSelector)).loanAccountNo !== payload.referenceNumber) return
  if (answer.outcome !== 'good') {
    yield* put(getLoanConfirmationFailure(undefined))
    return showFailure(
      answer,
      { [LoanApplicationConstants.RESULT_STATUS_INVALID_TOKEN]: showTimeout },
      showTryLaterAlert,
    )
  }
  yield* put(getLoanConfirmationSuccess(answer.data))
  yield* put(updateLoanConfirmationDetail(true))
  formStore.dispatch({ type: BULK_UPDATE_FORMS, payload: { [LOANCONFIRMATION_FORM]: { values: NO_CONSENTS } } })
  yield* put(updateApplication(pick(answer.data.applicationDetail, CONFIRMED_FIELDS)))
  // Runs in the background, so that the borrower needn't wait for the file.
  yield* fork(getLoanAgreementFileAction)
  replaceIfOpen(ROUTES.LoanConfirmationOTP, ROUTES.LoanConfirmationDetail)
}

/** Downloads the agreement before the borrower asks for it. */
function* getLoanAgreementFileAction() {
  yield* call(fetchAgreementFile, false, { silent: true })
}

function* confirmLoanConfirmationAction({ payload }: ReturnType<typeof confirmLoanConfirmation>) {
  const { detail, hideLoading, successCallback, failureCallback } = payload
  const { tempJwtToken = '', mobile = '', countryCode = '' } = detail
  const proof = { tempJwtToken, mobile, countryCode }
  const isOpen = () => loanApplicationSelector(store.getState()).loanAccountNo === detail.loanAccountNo
  const checkOutcome = createSignatureOutcomeCheck({
    find: () => LoanConfirmationService.findLoanToConfirm(detail, proof),
    isSigned: isSignedOrExpired,
    signAgain: () => store.dispatch(confirmLoanConfirmation(payload)),
    onNotReceived: failureCallback,
  })
  const send = () => LoanConfirmationService.loanConfirmationConfirm(detail, proof)
  const answer = yield* commit(send, { overlay: !hideLoading, checkOutcome })
  if (answer.outcome !== 'good') {
    yield* put(confirmLoanConfirmationFailure())
    if (answer.outcome === 'lost') return
    failureCallback?.()
    // If another loan or an offer is open by now, it doesn't end with this one.
    const isThere = isOpen() && isStackInFront(ROUTES.LoanConfirmation)
    const showExpired = (message?: string) =>
      showTimeoutDialog({ onConfirm: isThere ? restartLookup : goBack, message })
    const handlers = {
      [RESULT_CODES.CHANGED]: () => showExpired(i18n.t('common:LOAN_ACCEPTANCE.APPL_CHANGED')),
      [RESULT_CODES.NO_MATCH]: showExpired,
      [ErrorConstants.INVALID_TEMP_JWT]: showExpired,
    }
    return showFailure(answer, handlers, showTryLaterAlert)
  }
  // The loan is signed, even if the borrower has opened another one since. That one must not get its reference number.
  if (!isOpen()) return showSignedAlert(answer.data.referenceNumber)
  yield* put(confirmLoanConfirmationSuccess(answer.data))
  yield* put(updateApplication({ referenceNumber: answer.data.referenceNumber }))
  // Downloaded now, because the proof of the phone number will expire.
  yield* put(getLoanAgreementFile())
  successCallback?.(answer.data)
}

const showTimeout = () => showTimeoutDialog({ onConfirm: restartLookup })

/**
 * Clears the loan and opens the form that finds a loan. For a loan that the lender no longer accepts from this screen.
 */
function restartLookup() {
  store.dispatch(resetOtp())
  store.dispatch(resetLoanApplication())
  navigate(ROUTES.SearchOldLoanRecord)
}
