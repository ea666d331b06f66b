import { call, put, select, spawn } from 'typed-redux-saga'
import { showAlert, showTryLaterAlert } from '@/core/alerts'
import { setHomePage, setIsRouteFromDeepLink } from '@/core/appSlice'
import { callGateway, showFailure } from '@/core/callGateway'
import { commit } from '@/core/commit'
import { formatHKID } from '@/core/helpers/formats'
import { trackCurrentScreen, goBack, replaceIfOpen, replace } from '@/core/navigation'
import { otpRequestReducer, type OtpVerification } from '@/core/otpSlice'
import { store } from '@/core/store'
import { LoanApplicationConstants, RESULT_CODES } from '@/core/tables/resultCodes'
import { ROUTES } from '@/core/tables/routes'
import { onEvery, onLeading } from '@/core/sagaWatchers'
import { loanApplicationSelector } from '@/offer/branch/loanConfirmationSlice'
import { LoanOfferService } from '@/offer/online/loanOfferService'
import { trackOpenLoan, isOfferFlowInFront, getRefusedOfferHandler } from '@/offer/online/offerFlow'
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
} from '@/offer/online/stlSlice'
import { updateRecord } from '@/offer/online/updateRecord'
import { createSignatureOutcomeCheck, isSignedOrExpired } from '@/offer/signing/createSignatureOutcomeCheck'
import { fetchAgreementFile } from '@/offer/signing/fetchAgreementFile'
import { showSignedAlert } from '@/offer/signing/showSignedAlert'
import { getReferralCodeRequest } from '@/core/mgmSlice'
import { showTimeoutDialog } from '@/shared/flow/sessionDialogs'
import { openLoan } from '@/shared/loanStatus/openLoan'

const showDataError = () => showAlert({ message: 'common:DATA_ERROR' })

/**
 * Runs the sagas that confirm an online loan: lookup, details, signature and download of the agreement. They also
 * report to the lender which buttons the borrower has pressed.
 */
export function* onlineConfirmationSaga() {
  yield* onEvery(getLoanOfferConfirmation, getLoanOfferConfirmationAction)
  yield* onEvery(getOfferConfirmationDetail, getOfferConfirmationDetailAction)
  yield* onEvery(loanOfferConfirmVerify, loanOfferConfirmVerifyAction)
  // Two presses sign a loan only once.
  yield* onLeading(confirmLoanOfferConfirmation, confirmLoanOfferConfirmationAction)
  yield* onEvery(getStlLoanAgreementFile, getStlLoanAgreementFileAction)
  yield* onEvery(logLoanConfirmAuditTrail, logLoanConfirmAuditTrailAction)
}

/** Looks up a loan and sends a one-time password to its borrower, which then opens the loan. */
function* loanOfferConfirmVerifyAction({ payload: { request } }: ReturnType<typeof loanOfferConfirmVerify>) {
  const isHere = trackCurrentScreen()
  let isOpen = trackOpenLoan()
  const answer = yield* callGateway(() => LoanOfferService.loanConfirmationVerify(request))
  if (!isHere()) return
  if (answer.outcome !== 'good') {
    yield* put(loanOfferConfirmVerifyFailure())
    const handlers = { [RESULT_CODES.RETRY_LATER]: showTryLaterAlert }
    return showFailure(answer, handlers, answer.code ? showDataError : showTryLaterAlert)
  }
  const { mobile, countryCode } = answer.data
  const showLoan = ({ token }: OtpVerification) => {
    if (!isOpen()) return
    openLoan({ requestType: 'OTP', ...request, mobile, token })
    // `openLoan` has opened a loan, so the check starts anew. If the details don't load, the customer can request
    // another one-time password.
    isOpen = trackOpenLoan()
    store.dispatch(getOfferConfirmationDetail({ mobile, token }))
  }
  yield* put(setHomePage(ROUTES.HomeScreen))
  yield* put(
    otpRequestReducer({
      countryCode: countryCode || '852',
      mobileNo: mobile,
      usage: 'LOAN_OFFER',
      nextPage: ROUTES.LoanSummary,
      successCallback() {
        if (!isHere()) return
        replace(ROUTES.LoanOffer, {
          screen: ROUTES.VerificationToLoanConfirmation,
          params: { verifySuccessCallback: showLoan },
        })
        // The new screen may have closed an offer that was open before, so the check starts anew.
        isOpen = trackOpenLoan()
      },
    }),
  )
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
  const isOpen = trackOpenLoan()
  const wasInOfferFlow = isOfferFlowInFront()
  const answer = yield* callGateway(() => LoanOfferService.loanOfferConfirmationDetail(model))
  if (!isOpen()) return
  if (answer.outcome !== 'good') {
    yield* put(getLoanOfferConfirmationFailure(payload))
    const showTimeout = () => showTimeoutDialog({ onConfirm: getRefusedOfferHandler(wasInOfferFlow) })
    const handlers = { [LoanApplicationConstants.RESULT_STATUS_INVALID_TOKEN]: showTimeout }
    return showFailure(answer, handlers, showTryLaterAlert)
  }
  yield* put(getLoanOfferConfirmationSuccess(answer.data))
  yield* put(updateConfirmationDetail(false))
  if (nextRoute) replaceIfOpen(ROUTES.VerificationToLoanConfirmation, nextRoute)
}

function* confirmLoanOfferConfirmationAction({ payload }: ReturnType<typeof confirmLoanOfferConfirmation>) {
  const { detail, hideLoading, successCallback, failureCallback } = payload
  const { referenceNumber } = yield* select(stlApplicationSelector)
  const { loan = { isOpen: trackOpenLoan(), referenceNumber: referenceNumber || detail.referenceNumber } } = payload
  const { isOpen } = loan
  const checkOutcome = createSignatureOutcomeCheck({
    find: () => LoanOfferService.findLoanToSign(detail),
    isSigned: isSignedOrExpired,
    // Passes the loan on, because another one may be open when the signature is sent again.
    signAgain: () => store.dispatch(confirmLoanOfferConfirmation({ ...payload, loan })),
    onNotReceived: failureCallback,
  })
  const send = () => LoanOfferService.confirmLoanOfferConfirmation(detail)
  const answer = yield* commit(send, { overlay: !hideLoading, checkOutcome })
  if (answer.outcome !== 'good') {
    yield* put(confirmLoanOfferConfirmationFailure())
    if (answer.outcome === 'lost') return
    failureCallback?.()
    // If another loan is open by now, it doesn't end with this one.
    const showChanged = () => showTimeoutDialog({ onConfirm: isOpen() ? getRefusedOfferHandler() : goBack })
    const handlers = { [RESULT_CODES.CHANGED]: showChanged, [RESULT_CODES.NO_MATCH]: showDataError }
    return showFailure(answer, handlers, showTryLaterAlert)
  }
  // Not awaited, because the phone's storage may be slow.
  yield* spawn(updateRecord, loan.referenceNumber, { signedAt: new Date().toISOString() })
  // The loan is signed, even if the borrower has opened another one since. That one must not get its dates.
  if (!isOpen()) return showSignedAlert(loan.referenceNumber)
  yield* put(confirmLoanOfferConfirmationSuccess(answer.data))
  yield* put(updateConfirmationDetail(true))
  // Runs in the background, so that neither the customer nor the next signature has to wait for the file.
  yield* put(getStlLoanAgreementFile())
  const callbacks = { successCallback, failureCallback: successCallback }
  yield* put(getReferralCodeRequest({ customerId: formatHKID(detail.customerId), isSTL: true, ...callbacks }))
  yield* put(setIsRouteFromDeepLink(false))
}

/** Downloads the agreement before the borrower asks for it. */
function* getStlLoanAgreementFileAction() {
  yield* call(fetchAgreementFile, true, { silent: true })
}

function* logLoanConfirmAuditTrailAction({ payload }: ReturnType<typeof logLoanConfirmAuditTrail>) {
  const application = payload.loanType ? yield* select(stlApplicationSelector) : yield* getLookedUpLoan()
  yield* callGateway(() => LoanOfferService.logLoanConfirmAuditTrail(application, payload.currentAction), {
    overlay: false,
  })
}

/** Returns the branch loan with the field names of an online one. */
function* getLookedUpLoan() {
  const application = yield* select(loanApplicationSelector)
  const { loanAccountNo, customerId, dob, referenceNumber, mobile, tempJwtToken: token } = application
  return { loanAccountNo, customerId, dob, referenceNumber, mobile, token }
}
