import { put } from 'typed-redux-saga'
import { AccountService } from '@/account/session/accountService'
import { getZolvaAccountDetail, getZolvaAccountDetailSuccess, getZolvaUserInfoFailure } from '@/account/zolvaSlice'
import { onEvery } from '@/core/workflow'
import { ask, dataOf, tellRefusal } from './ask'

export function* readingSaga() {
  yield* onEvery(getZolvaAccountDetail, zolvaRevolvingAccountDetails)
}

function* zolvaRevolvingAccountDetails() {
  const reply = yield* ask(AccountService.getZolvaUserInfo)
  const accounts = dataOf(reply)?.userInfo?.accountDetails
  if (accounts) {
    yield* put(getZolvaAccountDetailSuccess(accounts))
    return
  }
  yield* put(getZolvaUserInfoFailure())
  tellRefusal(reply)
}
