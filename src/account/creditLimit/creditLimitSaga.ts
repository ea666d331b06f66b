import { put } from 'typed-redux-saga'
import { askAsCustomer } from '@/account/askAsCustomer'
import { increaseCreditLimit, increaseCreditLimitFailure, increaseCreditLimitSuccess } from '@/account/zolvaSlice'
import { tellWhy } from '@/core/ask'
import { goBack } from '@/core/navigation'
import { onEvery } from '@/core/workflow'
import { CreditLimitService } from './creditLimitService'

export function* creditLimitSaga() {
  yield* onEvery(increaseCreditLimit, increaseCreditLimitAction)
}

function* increaseCreditLimitAction({ payload }: ReturnType<typeof increaseCreditLimit>) {
  const { increaseCreditInfo, successCallback } = payload
  const answer = yield* askAsCustomer(token => CreditLimitService.increase(increaseCreditInfo, token))
  if (answer.outcome !== 'good') {
    yield* put(increaseCreditLimitFailure())
    return tellWhy(answer)
  }
  yield* put(increaseCreditLimitSuccess(answer.data))
  if (!successCallback) return
  goBack()
  successCallback()
}
