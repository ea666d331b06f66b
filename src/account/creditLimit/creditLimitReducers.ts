import type { PayloadAction } from '@reduxjs/toolkit'
import { set, type Reducers } from '@/account/reducers'

export type CreditLimitRequest = {
  loanAccountNo: string | null
  requestedCreditLimit?: number
  /** Eight digits. */
  contactNumber?: string
  referenceNumber?: string
}

export const creditLimitState: { increaseCreditInfo: CreditLimitRequest | null } = { increaseCreditInfo: null }

export const creditLimitReducers = {
  increaseCreditLimitInfo: set('increaseCreditInfo'),
  increaseCreditLimit(_state, _action: PayloadAction<{ increaseCreditInfo: CreditLimitRequest }>) {},
  increaseCreditLimitSuccess(state, { payload }: PayloadAction<{ referenceNumber?: string }>) {
    if (state.increaseCreditInfo) state.increaseCreditInfo.referenceNumber = payload.referenceNumber
  },
  increaseCreditLimitFailure() {},
} satisfies Reducers
