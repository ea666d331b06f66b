import type { PayloadAction } from '@reduxjs/toolkit'
import type { StatementDatesResult, TransactionsResult } from '@/account/types'
import { type Reducers } from '@/account/reducers'
import { pick } from '@/core/pick'

export const servicingReducers = {
  /** For the active account unless another number is given. */
  getZolvaGenQRCode(state, _action: PayloadAction<string | undefined>) {
    state.qrCode = null
  },
  getZolvaGenQRCodeSuccess(state, { payload }: PayloadAction<{ qrCode: string; loanAccountNo: string }>) {
    state.qrCode = payload.qrCode
    state.qrCodeAccount = payload.loanAccountNo
  },
  getZolvaGenQRCodeFailure(state) {
    state.qrCode = null
  },
  getZolvaStatementDate(state) {
    state.missingLists.statement = false
  },
  getZolvaStatementDateSuccess(state, { payload }: PayloadAction<StatementDatesResult>) {
    state.statement = pick(payload, ['statementDates', 'errorMsg', 'remark', 'resultStatus', 'tempJwtToken'])
  },
  getZolvaStatementDateFailure(state) {
    state.missingLists.statement = true
  },
  getEStatementData(_state, _statementDate: PayloadAction<string>) {},
  getZolvaTransaction(state) {
    state.missingLists.transaction = false
  },
  getZolvaTransactionSuccess(state, { payload }: PayloadAction<TransactionsResult>) {
    state.transaction = pick(payload, ['transactionRecords', 'errorMsg', 'remark', 'resultStatus', 'tempJwtToken'])
  },
  getZolvaTransactionFailure(state) {
    state.missingLists.transaction = true
  },
} satisfies Reducers
