import { put } from 'typed-redux-saga'
import { changeLoading } from '@/core/appSlice'
import { navigate } from '@/core/navigation'
import { APPROVALLOANDECLARATION_FORM, APPROVALLOANSUMMARY_FORM } from '@/core/tables/formNames'
import { LoanApplicationConstants } from '@/core/tables/resultCodes'
import { ROUTES } from '@/core/tables/routes'
import { onFirst } from '@/core/workflow'
import { emptyForms } from '@/forms/formStore'
import { i18n, textKey } from '@/i18n/translator'
import { answerOf } from '@/offer/answers'
import { showAlert } from '@/core/alerts'
import {
  resetPalState,
  setPreapprovalAccept,
  setPreapprovalVerification,
  setPreapprovalVerificationError,
  setPreapprovalVerificationSuccess,
} from './palSlice'
import { PreapprovalService } from './preapprovalService'

const HAS_EXPIRED = '5102'

/** One press, one loan. */
export function* rootPalSaga() {
  yield* onFirst(setPreapprovalVerification, setPreapprovalVerificationAction)
  yield* onFirst(setPreapprovalAccept, setPreapprovalAcceptAction)
}

function* setPreapprovalVerificationAction({ payload }: ReturnType<typeof setPreapprovalVerification>) {
  yield* put(changeLoading(true))
  const answer = yield* answerOf(() => PreapprovalService.loanPreapprovalVerify(payload))
  yield* put(changeLoading(false))
  // The client has told why.
  if (!answer) return yield* put(resetPalState())
  const { data: offer } = answer
  if (offer?.resultStatus === LoanApplicationConstants.RESULT_STATUS_OK) {
    yield* put(resetPalState())
    yield* put(setPreapprovalVerificationSuccess({ ...offer, ...payload }))
    // Each loan is agreed to anew.
    emptyForms([APPROVALLOANDECLARATION_FORM, APPROVALLOANSUMMARY_FORM])
    return navigate(ROUTES.ApprovalLoanInformation)
  }
  yield* put(setPreapprovalVerificationError(offer?.errorMsg))
  showAlert({
    header: 'approvalLoan:verification_error_header',
    message: offer?.resultStatus === HAS_EXPIRED ? 'common:ALERTCODE.5102' : 'approvalLoan:verification_error_message',
    primaryBtnTitle: 'approvalLoan:ok_got_it',
  })
}

function* setPreapprovalAcceptAction({ payload }: ReturnType<typeof setPreapprovalAccept>) {
  yield* put(changeLoading(true))
  const answer = yield* answerOf(() => PreapprovalService.loanPreapprovalAccept(payload))
  yield* put(changeLoading(false))
  if (!answer) return
  const { referenceNumber, errorMsg, resultStatus = '' } = answer.data ?? {}
  if (referenceNumber) return navigate(ROUTES.ApprovalLoanCompleted, { refNumber: referenceNumber })
  if (errorMsg) return navigate(ROUTES.AlertPopUp, { message: errorMsg })
  const path = `ALERTCODE.${resultStatus}`
  const reason = i18n.t(textKey(`common:${path}`))
  navigate(ROUTES.AlertPopUp, { message: reason === path ? i18n.t('common:SERVER_ERROR') : reason })
}
