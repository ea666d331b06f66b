import { put } from 'typed-redux-saga'
import { askAsCustomer } from '@/account/askAsCustomer'
import { getResidentialSubmitFailure, getResidentialSubmitSuccess, residentialSubmit } from '@/account/zolvaSlice'
import { tellWhy } from '@/core/ask'
import { onEvery } from '@/core/workflow'
import { ResidenceService } from './residenceService'

export function* residenceSaga() {
  yield* onEvery(residentialSubmit, setResidentialInfoAction)
}

function* setResidentialInfoAction({ payload }: ReturnType<typeof residentialSubmit>) {
  const answer = yield* askAsCustomer(token => ResidenceService.change(payload, token))
  if (answer.outcome !== 'good') {
    yield* put(getResidentialSubmitFailure())
    return tellWhy(answer)
  }
  yield* put(getResidentialSubmitSuccess(answer.data))
  payload.successCallback?.()
}
