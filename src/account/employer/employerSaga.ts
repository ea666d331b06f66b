import { put } from 'typed-redux-saga'
import { commitRequest } from '@/account/changes/commitRequest'
import { companySubmit, getCompanySubmitFailure, getCompanySubmitSuccess } from '@/account/zolvaSlice'
import { tellWhy } from '@/core/ask'
import { onFirst } from '@/core/workflow'
import { EmployerService } from './employerService'

export function* employerSaga() {
  yield* onFirst(companySubmit, setZolvaCompanyInfoAction)
}

function* setZolvaCompanyInfoAction({ payload }: ReturnType<typeof companySubmit>) {
  const answer = yield* commitRequest(token => EmployerService.change(payload, token))
  if (answer.outcome !== 'good') {
    yield* put(getCompanySubmitFailure())
    return tellWhy(answer)
  }
  yield* put(getCompanySubmitSuccess(answer.data))
  payload.successCallback?.()
}
