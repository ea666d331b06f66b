import type { PayloadAction } from '@reduxjs/toolkit'
import { errorDialog, type ZolvaReducers } from '@/account/reducers'
import { pick } from '@/core/pick'
import type { TransferReceipt } from './transferService'

/** `drawAmount` is the amount to transfer, in Hong Kong dollars. */
export type TransferRequest = { accountNumber: string; drawAmount: number }

type FundTransfer = {
  transferAmount: number | null
  /** The available credit before the transfer. Null if the lender hasn't sent it. */
  availableCreditLimit: number | null
  /** When the money reaches the bank, in the lender's format. */
  actualTransferDate?: string | null
  refNum?: string | null
}

export const transferState: { fundTransfer: FundTransfer } = {
  fundTransfer: { transferAmount: null, availableCreditLimit: null, actualTransferDate: null, refNum: null },
}

export const transferReducers = {
  /** Stores the amount for the popup that sends the transfer and the screen that confirms it. */
  setCreditDetails(state, { payload }: PayloadAction<{ transferAmount: number; availableCreditLimit: number | null }>) {
    // A new object even for the same amount, because a receipt clears only its own transfer.
    state.fundTransfer = { ...state.fundTransfer, ...pick(payload, ['transferAmount', 'availableCreditLimit']) }
  },
  /** Sends the transfer to the lender. */
  submitFundTransfer(_state, _action: PayloadAction<TransferRequest>) {},
  submitFundTransferSuccess(state, { payload }: PayloadAction<TransferReceipt>) {
    Object.assign(state.fundTransfer, pick(payload, ['actualTransferDate', 'refNum']))
  },
  submitFundTransferFailure(state) {
    state.dialog = errorDialog
  },
  resetFundTransfer(state) {
    state.fundTransfer = transferState.fundTransfer
  },
} satisfies ZolvaReducers
