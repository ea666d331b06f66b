import { put, select } from 'typed-redux-saga'
import {
  documentSubmissionFailure,
  documentSubmissionSuccess,
  formResponseSelector,
  type documentSubmission,
} from '@/application/idvSlice'
import { showAlert } from '@/core/alerts'
import { showFailure } from '@/core/callGateway'
import { commit } from '@/core/commit'
import { askStaff } from '@/shared/flow/askStaff'
import { SavingService } from './savingService'

/** Sends the papers that go with an application. */
export function* documentSubmissionAction({ payload }: ReturnType<typeof documentSubmission>) {
  const answer = yield* commit(() => SavingService.submitDocuments(payload), { checkOutcome: askStaff })
  if (answer.outcome !== 'good') {
    yield* put(documentSubmissionFailure(answer))
    return showFailure(answer, {}, tellRefusal)
  }
  // The applicant who is here now may have sent none yet, and an application that is still filled in has no number.
  const { referenceNumber } = (yield* select(formResponseSelector)) ?? {}
  if (referenceNumber && referenceNumber === payload.referenceNumber) yield* put(documentSubmissionSuccess(answer.data))
  payload.successCallback?.()
}

const tellRefusal = () =>
  showAlert({ header: 'common:DOCUMENTSUBMISSION.CANNOTSUBMIT', message: 'common:DOCUMENTSUBMISSION.TRYAGAIN' })
