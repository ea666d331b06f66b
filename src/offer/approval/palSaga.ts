import { put } from 'typed-redux-saga'
import { showAlert } from '@/core/alerts'
import { callGateway, showFailure } from '@/core/callGateway'
import { commit } from '@/core/commit'
import { replaceFormWithResult, trackCurrentScreen, isScreenInFront, navigate } from '@/core/navigation'
import { store } from '@/core/store'
import { APPROVALLOANDECLARATION_FORM, APPROVALLOANSUMMARY_FORM } from '@/core/tables/formNames'
import { RESULT_CODES } from '@/core/tables/resultCodes'
import { ROUTES } from '@/core/tables/routes'
import { onLeading } from '@/core/sagaWatchers'
import { resetForms } from '@/forms/formStore'
import { i18n, textKey, type TextKey } from '@/i18n/translator'
import { createSignatureOutcomeCheck } from '@/offer/signing/createSignatureOutcomeCheck'
import { showSignedAlert } from '@/offer/signing/showSignedAlert'
import {
  resetPalState,
  setPreapprovalAccept,
  setPreapprovalVerification,
  setPreapprovalVerificationError,
  setPreapprovalVerificationSuccess,
} from './palSlice'
import { PreapprovalService } from './preapprovalService'

/**
 * Runs the sagas of prioritised approvals, which are loans that were approved without an application. One saga looks up
 * an approval, the other accepts it. Each sends only one request at a time, even if a button is pressed twice.
 */
export function* rootPalSaga() {
  yield* onLeading(setPreapprovalVerification, setPreapprovalVerificationAction)
  yield* onLeading(setPreapprovalAccept, setPreapprovalAcceptAction)
}

function* setPreapprovalVerificationAction({ payload }: ReturnType<typeof setPreapprovalVerification>) {
  const isHere = trackCurrentScreen()
  const answer = yield* callGateway(() => PreapprovalService.loanPreapprovalVerify(payload))
  if (!isHere()) return
  if (answer.outcome !== 'good') {
    yield* put(answer.code ? setPreapprovalVerificationError(answer.message) : resetPalState())
    const handlers = {
      [RESULT_CODES.APPROVAL_EXPIRED]: showLetterError('common:ALERTCODE.5102'),
      [RESULT_CODES.APPROVAL_TAKEN]: showAlreadyAccepted,
    }
    return showFailure(
      answer,
      handlers,
      answer.code ? showLetterError('approvalLoan:verification_error_message') : undefined,
    )
  }
  yield* put(resetPalState())
  yield* put(setPreapprovalVerificationSuccess({ ...answer.data, ...payload }))
  // The consents for an earlier approval don't count for this one.
  resetForms([APPROVALLOANDECLARATION_FORM, APPROVALLOANSUMMARY_FORM])
  navigate(ROUTES.ApprovalLoanInformation)
}

const showLetterError = (message: TextKey) => () =>
  showAlert({
    header: 'approvalLoan:verification_error_header',
    message,
    primaryBtnTitle: 'approvalLoan:ok_got_it',
  })

/**
 * Shows that the loan was accepted before. The app may have closed before the customer saw the answer, so they open the
 * letter again.
 */
const showAlreadyAccepted = () =>
  showAlert({
    header: 'approvalLoan:already_confirmed_header',
    message: 'approvalLoan:already_confirmed_message',
    primaryBtnTitle: 'approvalLoan:ok_got_it',
  })

function* setPreapprovalAcceptAction({ payload }: ReturnType<typeof setPreapprovalAccept>) {
  const checkOutcome = createSignatureOutcomeCheck({
    find: () => PreapprovalService.loanPreapprovalVerify(payload, { silent: true }),
    isSigned: ({ code }) => code === RESULT_CODES.APPROVAL_TAKEN,
    signAgain: () => store.dispatch(setPreapprovalAccept(payload)),
  })
  const answer = yield* commit(() => PreapprovalService.loanPreapprovalAccept(payload), { checkOutcome })
  if (answer.outcome !== 'good') return showFailure(answer, {}, () => showRefusal(answer.code, answer.message))
  const { referenceNumber, errorMsg } = answer.data
  if (!referenceNumber) return showRefusal(undefined, errorMsg)
  const isThere = replaceFormWithResult(ROUTES.ApprovalLoanSummary, ROUTES.ApprovalLoanCompleted, {
    refNumber: referenceNumber,
  })
  if (!isThere || !isScreenInFront(ROUTES.ApprovalLoanCompleted)) showSignedAlert(referenceNumber)
}

/** Shows why the loan wasn't accepted: in the lender's own words or, without any, in the app's text for the code. */
const showRefusal = (code = '', message = reasonOf(code)) => navigate(ROUTES.AlertPopUp, { message })

function reasonOf(code: string) {
  const path = `ALERTCODE.${code}`
  const reason = i18n.t(textKey(`common:${path}`))
  return reason === path ? i18n.t('common:SERVER_ERROR') : reason
}
