import { put } from 'typed-redux-saga'
import { documentSubmissionFailure, documentSubmissionSuccess, type documentSubmission } from '@/application/idvSlice'
import { showAlert } from '@/core/alerts'
import { ask, tellWhy } from '@/core/ask'
import { SavingService } from './savingService'

/** Sends the papers that go with an application. */
export function* documentSubmissionAction({ payload }: ReturnType<typeof documentSubmission>) {
  const answer = yield* ask(() => SavingService.submitDocuments(payload))
  if (answer.outcome !== 'good') {
    yield* put(documentSubmissionFailure(answer))
    return tellWhy(answer, {}, tellRefusal)
  }
  yield* put(documentSubmissionSuccess(answer.data))
  payload.successCallback?.()
}

const tellRefusal = () =>
  showAlert({ header: 'common:DOCUMENTSUBMISSION.CANNOTSUBMIT', message: 'common:DOCUMENTSUBMISSION.TRYAGAIN' })
