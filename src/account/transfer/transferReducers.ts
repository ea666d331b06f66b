import type { PayloadAction } from '@reduxjs/toolkit'
import { failed, type Reducers } from '@/account/reducers'
import { pick } from '@/core/pick'
import type { TransferReceipt } from './transferService'

export type TransferRequest = { accountNumber: string; drawAmount: number }

type FundTransfer = {
  transferAmount: number | null
  /** Before the transfer. */
  availableCreditLimit: number | null
  /** When the money reaches the bank, as the lender writes it. */
  actualTransferDate?: string | null
  refNum?: string | null
}

export const transferState: { fundTransfer: FundTransfer } = {
  fundTransfer: { transferAmount: null, availableCreditLimit: null, actualTransferDate: null, refNum: null },
}

export const transferReducers = {
  setCreditDetails(state, { payload }: PayloadAction<{ transferAmount: number; availableCreditLimit: number }>) {
    // A new record even for the same amount: a receipt forgets only its own.
    state.fundTransfer = { ...state.fundTransfer, ...pick(payload, ['transferAmount', 'availableCreditLimit']) }
  },
  submitFundTransfer(_state, _action: PayloadAction<TransferRequest>) {},
  submitFundTransferSuccess(state, { payload }: PayloadAction<TransferReceipt>) {
    Object.assign(state.fundTransfer, pick(payload, ['actualTransferDate', 'refNum']))
  },
  submitFundTransferFailure(state) {
    state.dialog = failed
  },
  resetFundTransfer(state) {
    state.fundTransfer = transferState.fundTransfer
  },
} satisfies Reducers
