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
import { openContactFromAlert } from '@/shared/flow/openContactFromAlert'
import { SavingService } from './savingService'

/**
 * Submits documents to the lender. Calls `successCallback` once the lender has accepted them. Otherwise an alert shows
 * the failure.
 */
export function* documentSubmissionAction({ payload }: ReturnType<typeof documentSubmission>) {
  const answer = yield* commit(() => SavingService.submitDocuments(payload), { checkOutcome: openContactFromAlert })
  if (answer.outcome !== 'good') {
    yield* put(documentSubmissionFailure(answer))
    return showFailure(answer, {}, showRefusal)
  }
  // Only documents for the application on screen count as submitted: by now it may be the next applicant's. An
  // application that wasn't submitted yet has no reference number.
  const { referenceNumber } = (yield* select(formResponseSelector)) ?? {}
  if (referenceNumber && referenceNumber === payload.referenceNumber) yield* put(documentSubmissionSuccess(answer.data))
  payload.successCallback?.()
}

const showRefusal = () =>
  showAlert({ header: 'common:DOCUMENTSUBMISSION.CANNOTSUBMIT', message: 'common:DOCUMENTSUBMISSION.TRYAGAIN' })
