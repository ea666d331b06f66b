import { put } from 'typed-redux-saga'
import { commitForStaffReview } from '@/account/changes/commitForStaffReview'
import { getResidentialSubmitFailure, getResidentialSubmitSuccess, residentialSubmit } from '@/account/zolvaSlice'
import { showFailure } from '@/core/callGateway'
import { onLeading } from '@/core/sagaWatchers'
import { ResidenceService } from './residenceService'

/** Handles the redux action that sends changes of the customer's address and home phone number to the lender. */
export function* residenceSaga() {
  yield* onLeading(residentialSubmit, setResidentialInfoAction)
}

function* setResidentialInfoAction({ payload }: ReturnType<typeof residentialSubmit>) {
  const answer = yield* commitForStaffReview(token => ResidenceService.change(payload, token))
  if (answer.outcome !== 'good') {
    yield* put(getResidentialSubmitFailure())
    return showFailure(answer)
  }
  yield* put(getResidentialSubmitSuccess(answer.data))
  payload.successCallback?.()
}
