import { put } from 'typed-redux-saga'
import { commitRequest } from '@/account/changes/commitRequest'
import { getZolvaAutoPayFailure, getZolvaAutoPaySuccess, zolvaAutoPay } from '@/account/zolvaSlice'
import { tellWhy } from '@/core/ask'
import { onFirst } from '@/core/workflow'
import { AutoPayService } from './autoPayService'

export function* autoPaySaga() {
  yield* onFirst(zolvaAutoPay, zolvaAutoPayAction)
}

function* zolvaAutoPayAction({ payload }: ReturnType<typeof zolvaAutoPay>) {
  const answer = yield* commitRequest(token => AutoPayService.apply(payload, token))
  if (answer.outcome !== 'good') {
    yield* put(getZolvaAutoPayFailure())
    return tellWhy(answer)
  }
  yield* put(getZolvaAutoPaySuccess(answer.data))
  payload.successCallback?.()
}
