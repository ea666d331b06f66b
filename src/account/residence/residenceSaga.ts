import { put } from 'typed-redux-saga'
import { commitRequest } from '@/account/changes/commitRequest'
import { getResidentialSubmitFailure, getResidentialSubmitSuccess, residentialSubmit } from '@/account/zolvaSlice'
import { tellWhy } from '@/core/ask'
import { onFirst } from '@/core/workflow'
import { ResidenceService } from './residenceService'

export function* residenceSaga() {
  yield* onFirst(residentialSubmit, setResidentialInfoAction)
}

function* setResidentialInfoAction({ payload }: ReturnType<typeof residentialSubmit>) {
  const answer = yield* commitRequest(token => ResidenceService.change(payload, token))
  if (answer.outcome !== 'good') {
    yield* put(getResidentialSubmitFailure())
    return tellWhy(answer)
  }
  yield* put(getResidentialSubmitSuccess(answer.data))
  payload.successCallback?.()
}
