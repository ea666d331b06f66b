import { call, put } from 'typed-redux-saga'
import { askAsCustomer } from '@/account/askAsCustomer'
import { zolvaLoginSuccessAction } from '@/account/activeAccount/accountSaga'
import {
  setRefreshAccountDetails,
  submitFundTransfer,
  submitFundTransferFailure,
  submitFundTransferSuccess,
} from '@/account/zolvaSlice'
import { tellWhy } from '@/core/ask'
import { goBack, navigate, replaceScreen } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { onEvery } from '@/core/workflow'
import { TransferService } from './transferService'

export function* transferSaga() {
  yield* onEvery(submitFundTransfer, fundTransferAction)
}

function* fundTransferAction({ payload }: ReturnType<typeof submitFundTransfer>) {
  const answer = yield* askAsCustomer(token => TransferService.submit(payload, token))
  if (answer.outcome !== 'good') {
    yield* put(submitFundTransferFailure())
    const { message } = answer
    return tellWhy(answer, {}, message ? () => navigate(ROUTES.AlertPopUp, { message }) : undefined)
  }
  yield* put(submitFundTransferSuccess(answer.data.transferResult ?? {}))
  // Closes the question. Then the result takes the form's place.
  goBack()
  replaceScreen(ROUTES.FundTransferSuccessful)
  yield* put(setRefreshAccountDetails(true))
  yield* call(zolvaLoginSuccessAction)
}
