import { put, select } from 'typed-redux-saga'
import { askAsCustomer } from '@/account/askAsCustomer'
import {
  activeAccountNoSelector,
  getEStatementData,
  getZolvaStatementDate,
  getZolvaStatementDateFailure,
  getZolvaStatementDateSuccess,
  getZolvaTransaction,
  getZolvaTransactionFailure,
  getZolvaTransactionSuccess,
} from '@/account/zolvaSlice'
import { tellWhy } from '@/core/ask'
import { fromHere, navigate } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { onEvery, onLatest } from '@/core/workflow'
import { StatementService } from './statementService'

/** A list counts only while its account is still the one on screen. */
export function* statementSaga() {
  yield* onLatest(getZolvaTransaction, zolvaTransactionAction)
  yield* onLatest(getZolvaStatementDate, zolvaZolvaStatementDate)
  yield* onEvery(getEStatementData, getEStatementDataAction)
}

function* zolvaTransactionAction() {
  const account = yield* select(activeAccountNoSelector)
  const answer = yield* askAsCustomer(token => StatementService.transactions(account, token))
  if (account !== (yield* select(activeAccountNoSelector))) return
  if (answer.outcome !== 'good') {
    yield* put(getZolvaTransactionFailure())
    return tellWhy(answer)
  }
  yield* put(getZolvaTransactionSuccess(answer.data))
}

function* zolvaZolvaStatementDate() {
  const account = yield* select(activeAccountNoSelector)
  const answer = yield* askAsCustomer(token => StatementService.dates(account, token))
  if (account !== (yield* select(activeAccountNoSelector))) return
  if (answer.outcome !== 'good') {
    yield* put(getZolvaStatementDateFailure())
    return tellWhy(answer)
  }
  yield* put(getZolvaStatementDateSuccess(answer.data))
}

function* getEStatementDataAction({ payload: statementDate }: ReturnType<typeof getEStatementData>) {
  const isHere = fromHere()
  const loanAccountNo = yield* select(activeAccountNoSelector)
  const answer = yield* askAsCustomer(token => StatementService.document({ loanAccountNo, statementDate }, token))
  if (!isHere()) return
  if (answer.outcome !== 'good') return tellWhy(answer)
  const day = statementDate.slice(0, 10).replaceAll('-', '_')
  const fileName = `eStatement_${day}.pdf`
  navigate(ROUTES.PdfViewer, { media: answer.data, isRawPdf: true, canDownload: true, fileName })
}
