import { put, select } from 'typed-redux-saga'
import { askAsCustomer, askOfAccount } from '@/account/askAsCustomer'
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

export function* statementSaga() {
  yield* onLatest(getZolvaTransaction, zolvaTransactionAction)
  yield* onLatest(getZolvaStatementDate, zolvaZolvaStatementDate)
  yield* onEvery(getEStatementData, getEStatementDataAction)
}

function* zolvaTransactionAction() {
  const answer = yield* askOfAccount(StatementService.transactions)
  if (answer.outcome !== 'good') {
    yield* put(getZolvaTransactionFailure())
    return tellWhy(answer)
  }
  yield* put(getZolvaTransactionSuccess(answer.data))
}

function* zolvaZolvaStatementDate() {
  const answer = yield* askOfAccount(StatementService.dates)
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
