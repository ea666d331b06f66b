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
import { CONFIRMED_FIGURES } from '@/offer/signing/loanConfirmationDetail'
import { lookAtLoan, waitsNoLonger } from '@/offer/signing/lookAtLoan'
import { fetchSignedAgreement } from '@/offer/signing/signedAgreement'
import { tellSigned } from '@/offer/signing/tellSigned'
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

/** Each loan is agreed to anew. */
const NOTHING_AGREED = { thirdPartyConsent1: false, thirdPartyConsent2: false, dda: false, loanAgreement: false }

export function* rootLoanConfirmationSaga() {
  yield* onEvery(getLoanConfirmation, getLoanConfirmationAction)
  yield* onEvery(getLoanConfirmationDetail, getLoanConfirmationDetailAction)
  yield* onEvery(loanConfirmVerify, loanConfirmVerifyAction)
  // One press, one loan.
  yield* onLeading(confirmLoanConfirmation, confirmLoanConfirmationAction)
  yield* onLeading(getLoanAgreementFile, getLoanAgreementFileAction)
}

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
  showFailure(
    answer,
    { [RESULT_CODES.RETRY_LATER]: showTryLaterAlert },
    answer.code ? tellOfNoMatch : showTryLaterAlert,
  )
}

const tellOfNoMatch = () =>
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

function* getLoanConfirmationAction({ payload }: ReturnType<typeof getLoanConfirmation>) {
  const isHere = trackCurrentScreen()
  const { token: tempJwtToken, mobileNo: mobile, countryCode } = yield* select(otp2Selector)
  const proof = { tempJwtToken, mobile, countryCode }
  // It stays with the loan: until that is signed, others may prove their own number on this phone.
  yield* put(updateApplication(proof))
  const answer = yield* callGateway(() => LoanConfirmationService.loanConfirmationDetail(payload, proof))
  // By the time of a late answer the next borrower may hold the phone.
  if (!isHere() || (yield* select(loanApplicationSelector)).loanAccountNo !== payload.referenceNumber) return
  if (answer.outcome !== 'good') {
    yield* put(getLoanConfirmationFailure(undefined))
    return showFailure(
      answer,
      { [LoanApplicationConstants.RESULT_STATUS_INVALID_TOKEN]: tellOfTimeout },
      showTryLaterAlert,
    )
  }
  yield* put(getLoanConfirmationSuccess(answer.data))
  yield* put(updateLoanConfirmationDetail(true))
  formStore.dispatch({ type: BULK_UPDATE_FORMS, payload: { [LOANCONFIRMATION_FORM]: { values: NOTHING_AGREED } } })
  yield* put(updateApplication(pick(answer.data.applicationDetail, CONFIRMED_FIGURES)))
  // The customer need not wait for the paper.
  yield* fork(getLoanAgreementFileAction)
  replaceIfOpen(ROUTES.LoanConfirmationOTP, ROUTES.LoanConfirmationDetail)
}

/** It is there before the borrower asks for it. */
function* getLoanAgreementFileAction() {
  yield* call(fetchSignedAgreement, false, { silent: true })
}

function* confirmLoanConfirmationAction({ payload }: ReturnType<typeof confirmLoanConfirmation>) {
  const { detail, hideLoading, successCallback, failureCallback } = payload
  const { tempJwtToken = '', mobile = '', countryCode = '' } = detail
  const proof = { tempJwtToken, mobile, countryCode }
  const isOpen = () => loanApplicationSelector(store.getState()).loanAccountNo === detail.loanAccountNo
  const look = lookAtLoan({
    find: () => LoanConfirmationService.findLoanToConfirm(detail, proof),
    isTaken: waitsNoLonger,
    sign: () => store.dispatch(confirmLoanConfirmation(payload)),
    onMissing: failureCallback,
  })
  const send = () => LoanConfirmationService.loanConfirmationConfirm(detail, proof)
  const answer = yield* commit(send, { overlay: !hideLoading, checkOutcome: look })
  if (answer.outcome !== 'good') {
    yield* put(confirmLoanConfirmationFailure())
    if (answer.outcome === 'lost') return
    failureCallback?.()
    // Another loan that is open by then, or an offer, doesn't end with this one.
    const isThere = isOpen() && isStackInFront(ROUTES.LoanConfirmation)
    const tellOfEnd = (message?: string) => showTimeoutDialog({ onConfirm: isThere ? lookUpAnew : goBack, message })
    const words = {
      [RESULT_CODES.CHANGED]: () => tellOfEnd(i18n.t('common:LOAN_ACCEPTANCE.APPL_CHANGED')),
      [RESULT_CODES.NO_MATCH]: tellOfEnd,
      [ErrorConstants.INVALID_TEMP_JWT]: tellOfEnd,
    }
    return showFailure(answer, words, showTryLaterAlert)
  }
  // It is signed, whatever its borrower has opened since. That is not to get its number.
  if (!isOpen()) return tellSigned(answer.data.referenceNumber)
  yield* put(confirmLoanConfirmationSuccess(answer.data))
  yield* put(updateApplication({ referenceNumber: answer.data.referenceNumber }))
  // While the number's proof still counts.
  yield* put(getLoanAgreementFile())
  successCallback?.(answer.data)
}

const tellOfTimeout = () => showTimeoutDialog({ onConfirm: lookUpAnew })

/** The lender no longer takes the loan on from here. */
function lookUpAnew() {
  store.dispatch(resetOtp())
  store.dispatch(resetLoanApplication())
  navigate(ROUTES.SearchOldLoanRecord)
}
