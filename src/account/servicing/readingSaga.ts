import { put } from 'typed-redux-saga'
import { askAsCustomer } from '@/account/askAsCustomer'
import { AccountService } from '@/account/session/accountService'
import { showAlert } from '@/core/alerts'
import {
  getEStatementData,
  getZolvaAccountDetail,
  getZolvaAccountDetailSuccess,
  getZolvaGenQRCode,
  getZolvaGenQRCodeFailure,
  getZolvaGenQRCodeSuccess,
  getZolvaStatementDate,
  getZolvaStatementDateFailure,
  getZolvaStatementDateSuccess,
  getZolvaTransaction,
  getZolvaTransactionFailure,
  getZolvaTransactionSuccess,
  getZolvaUserInfoFailure,
} from '@/account/zolvaSlice'
import { tellWhy } from '@/core/ask'
import { navigate } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { onEvery, onLatest } from '@/core/workflow'
import { ask, dataOf, selectAccountNo, showRetryLater, tellRefusal } from './ask'

/** What the account screens show. An answer counts only while its account is still the one on screen. */
export function* readingSaga() {
  yield* onLatest(getZolvaGenQRCode, zolvaRevolvingLoan)
  yield* onEvery(getZolvaAccountDetail, zolvaRevolvingAccountDetails)
  yield* onLatest(getZolvaTransaction, zolvaTransactionAction)
  yield* onLatest(getZolvaStatementDate, zolvaZolvaStatementDate)
  yield* onEvery(getEStatementData, getEStatementDataAction)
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
  const answer = yield* askAsCustomer(AccountService.getZolvaUserInfo)
  if (answer.outcome === 'good' && answer.data.userInfo) {
    yield* put(getZolvaAccountDetailSuccess(answer.data.userInfo.accountDetails))
    return
  }
  yield* put(getZolvaUserInfoFailure())
  if (answer.outcome !== 'good') tellWhy(answer)
}

function* zolvaTransactionAction() {
  const loanAccountNo = yield* selectAccountNo()
  const reply = yield* ask(token => AccountService.getZolvaTransaction({ loanAccountNo }, token))
  if (loanAccountNo !== (yield* selectAccountNo())) return
  const transactions = dataOf(reply)
  if (transactions) {
    yield* put(getZolvaTransactionSuccess(transactions))
    return
  }
  yield* put(getZolvaTransactionFailure())
  tellRefusal(reply)
}

function* zolvaZolvaStatementDate() {
  const accountNumber = yield* selectAccountNo()
  const reply = yield* ask(token => AccountService.getZolvaStatementDate({ accountNumber }, token))
  if (accountNumber !== (yield* selectAccountNo())) return
  const dates = dataOf(reply)
  if (dates) {
    yield* put(getZolvaStatementDateSuccess(dates))
    return
  }
  yield* put(getZolvaStatementDateFailure())
  tellRefusal(reply)
}

function* getEStatementDataAction({ payload: statementDate }: ReturnType<typeof getEStatementData>) {
  const loanAccountNo = yield* selectAccountNo()
  const file = yield* ask(token => AccountService.getMonthlyStatement({ loanAccountNo, statementDate }, token))
  if (file && 'data' in file) {
    const day = statementDate.slice(0, 10).replaceAll('-', '_')
    navigate(ROUTES.PdfViewer, {
      media: file.data,
      isRawPdf: true,
      canDownload: true,
      fileName: `eStatement_${day}.pdf`,
    })
  } else if (file === false) showAlert({ message: 'common:SERVER_ERROR' })
}
