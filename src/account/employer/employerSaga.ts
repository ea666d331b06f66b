import { put } from 'typed-redux-saga'
import { commitForStaffReview } from '@/account/changes/commitForStaffReview'
import { companySubmit, getCompanySubmitFailure, getCompanySubmitSuccess } from '@/account/zolvaSlice'
import { showFailure } from '@/core/callGateway'
import { onLeading } from '@/core/sagaWatchers'
import { EmployerService } from './employerService'

/** Handles the redux action that sends changes of the customer's employment to the lender. */
export function* employerSaga() {
  yield* onLeading(companySubmit, setZolvaCompanyInfoAction)
}

function* setZolvaCompanyInfoAction({ payload }: ReturnType<typeof companySubmit>) {
  const answer = yield* commitForStaffReview(token => EmployerService.change(payload, token))
  if (answer.outcome !== 'good') {
    yield* put(getCompanySubmitFailure())
    return showFailure(answer)
  }
  yield* put(getCompanySubmitSuccess(answer.data))
  payload.successCallback?.()
}
