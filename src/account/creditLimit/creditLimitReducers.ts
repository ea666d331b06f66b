import type { PayloadAction } from '@reduxjs/toolkit'
import { setField, type ZolvaReducers } from '@/account/reducers'

export type CreditLimitRequest = {
  loanAccountNo: string | null
  /** In Hong Kong dollars. */
  requestedCreditLimit?: number
  /** The customer's mobile number, eight digits. */
  contactNumber?: string
  /** The lender's number for the request, once it was received. */
  referenceNumber?: string
}

export const creditLimitState: { increaseCreditInfo: CreditLimitRequest | null } = { increaseCreditInfo: null }

export const creditLimitReducers = {
  /** Stores the request for the popup that sends it and the screen that confirms it. */
  increaseCreditLimitInfo: setField('increaseCreditInfo'),
  /** Sends the request to the lender. */
  increaseCreditLimit(_state, _action: PayloadAction<{ increaseCreditInfo: CreditLimitRequest }>) {},
  increaseCreditLimitSuccess(state, { payload }: PayloadAction<{ referenceNumber?: string }>) {
    if (state.increaseCreditInfo) state.increaseCreditInfo.referenceNumber = payload.referenceNumber
  },
  increaseCreditLimitFailure() {},
} satisfies ZolvaReducers
