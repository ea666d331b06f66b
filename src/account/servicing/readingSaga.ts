import { put } from 'typed-redux-saga'
import { AccountService } from '@/account/session/accountService'
import {
  getZolvaAccountDetail,
  getZolvaAccountDetailSuccess,
  getZolvaGenQRCode,
  getZolvaGenQRCodeFailure,
  getZolvaGenQRCodeSuccess,
  getZolvaUserInfoFailure,
} from '@/account/zolvaSlice'
import { onEvery, onLatest } from '@/core/workflow'
import { ask, dataOf, selectAccountNo, showRetryLater, tellRefusal } from './ask'

/** What the account screens show. An answer counts only while its account is still the one on screen. */
export function* readingSaga() {
  yield* onLatest(getZolvaGenQRCode, zolvaRevolvingLoan)
  yield* onEvery(getZolvaAccountDetail, zolvaRevolvingAccountDetails)
}

function* zolvaRevolvingLoan({ payload }: ReturnType<typeof getZolvaGenQRCode>) {
  const loanAccountNo = payload || (yield* selectAccountNo())
  const code = dataOf(yield* ask(token => AccountService.getZolvaGenQRCode({ loanAccountNo }, token)))
  if (!payload && loanAccountNo !== (yield* selectAccountNo())) return
  if (code?.qrCode) {
    yield* put(getZolvaGenQRCodeSuccess({ ...code, loanAccountNo }))
    return
  }
  yield* put(getZolvaGenQRCodeFailure())
  showRetryLater()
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
