import { put } from 'typed-redux-saga'
import { commitForStaffReview } from '@/account/changes/commitForStaffReview'
import { getZolvaAutoPayFailure, getZolvaAutoPaySuccess, zolvaAutoPay } from '@/account/zolvaSlice'
import { showFailure } from '@/core/callGateway'
import { onLeading } from '@/core/sagaWatchers'
import { AutoPayService } from './autoPayService'

/** Handles the redux action that sends the request for AutoPay to the lender. */
export function* autoPaySaga() {
  yield* onLeading(zolvaAutoPay, zolvaAutoPayAction)
}

function* zolvaAutoPayAction({ payload }: ReturnType<typeof zolvaAutoPay>) {
  const answer = yield* commitForStaffReview(token => AutoPayService.apply(payload, token))
  if (answer.outcome !== 'good') {
    yield* put(getZolvaAutoPayFailure())
    return showFailure(answer)
  }
  yield* put(getZolvaAutoPaySuccess(answer.data))
  payload.successCallback?.()
}
