import { put } from 'typed-redux-saga'
import { askAsCustomer } from '@/account/askAsCustomer'
import { companySubmit, getCompanySubmitFailure, getCompanySubmitSuccess } from '@/account/zolvaSlice'
import { tellWhy } from '@/core/ask'
import { onEvery } from '@/core/workflow'
import { EmployerService } from './employerService'

export function* employerSaga() {
  yield* onEvery(companySubmit, setZolvaCompanyInfoAction)
}

function* setZolvaCompanyInfoAction({ payload }: ReturnType<typeof companySubmit>) {
  const answer = yield* askAsCustomer(token => EmployerService.change(payload, token))
  if (answer.outcome !== 'good') {
    yield* put(getCompanySubmitFailure())
    return tellWhy(answer)
  }
  yield* put(getCompanySubmitSuccess(answer.data))
  payload.successCallback?.()
}
