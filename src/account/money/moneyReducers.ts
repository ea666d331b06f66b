/*
 * Holds the state changes of a fund transfer, from the credit figures through submission to the
 * reset. Results are merged into `fundTransfer`, while a failure sets only `dialog` and leaves the
 * entered figures in place.
 */
import type { PayloadAction } from '@reduxjs/toolkit'
import { failed, type Reducers } from '@/account/reducers'
import { zolvaState } from '@/account/zolvaState'
import { pick } from '@/core/pick'

export const moneyReducers = {
  setCreditDetails(state, { payload }: PayloadAction<{ transferAmount: number; availableCreditLimit: number }>) {
    // `pick` limits the merge to these two fields, so extra fields in the payload don't reach the
    // state.
    Object.assign(state.fundTransfer, pick(payload, ['transferAmount', 'availableCreditLimit']))
  },
  // Changes no state; it defines the action and the type of its payload.
  submitFundTransfer(_state, _action: PayloadAction<{ accountNumber: string; drawAmount: number }>) {},
  submitFundTransferSuccess(state, { payload }: PayloadAction<{ actualTransferDate: string; refNum: string }>) {
    Object.assign(state.fundTransfer, pick(payload, ['actualTransferDate', 'refNum']))
  },
  submitFundTransferFailure(state) {
    state.dialog = failed
  },
  // Puts back the initial object whole, which also drops the date and reference number of the last
  // transfer.
  resetFundTransfer(state) {
    state.fundTransfer = zolvaState.fundTransfer
  },
} satisfies Reducers
