import { put } from 'typed-redux-saga'
import { askAsCustomer } from '@/account/askAsCustomer'
import { getZolvaAutoPayFailure, getZolvaAutoPaySuccess, zolvaAutoPay } from '@/account/zolvaSlice'
import { tellWhy } from '@/core/ask'
import { onEvery } from '@/core/workflow'
import { AutoPayService } from './autoPayService'

export function* autoPaySaga() {
  yield* onEvery(zolvaAutoPay, zolvaAutoPayAction)
}

function* zolvaAutoPayAction({ payload }: ReturnType<typeof zolvaAutoPay>) {
  const answer = yield* askAsCustomer(token => AutoPayService.apply(payload, token))
  if (answer.outcome !== 'good') {
    yield* put(getZolvaAutoPayFailure())
    return tellWhy(answer)
  }
  yield* put(getZolvaAutoPaySuccess(answer.data))
  payload.successCallback?.()
}
