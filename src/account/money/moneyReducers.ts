import type { PayloadAction } from '@reduxjs/toolkit'
import type { CreditLimitRequest } from '@/account/types'
import { failed, set, zolvaState, type Reducers } from '@/account/zolvaState'
import { pick } from '@/core/pick'

export const moneyReducers = {
  increaseCreditLimitInfo: set('increaseCreditInfo'),
  increaseCreditLimit(
    _state,
    _action: PayloadAction<{ increaseCreditInfo: CreditLimitRequest; successCallback?: () => void }>,
  ) {},
  increaseCreditLimitSuccess(state, { payload }: PayloadAction<{ referenceNumber?: string }>) {
    if (state.increaseCreditInfo) state.increaseCreditInfo.referenceNumber = payload.referenceNumber
  },
  increaseCreditLimitFailure() {},
  setCreditDetails(state, { payload }: PayloadAction<{ transferAmount: number; availableCreditLimit: number }>) {
    Object.assign(state.fundTransfer, pick(payload, ['transferAmount', 'availableCreditLimit']))
  },
  submitFundTransfer(_state, _action: PayloadAction<{ accountNumber: string; drawAmount: number }>) {},
  submitFundTransferSuccess(state, { payload }: PayloadAction<{ actualTransferDate: string; refNum: string }>) {
    Object.assign(state.fundTransfer, pick(payload, ['actualTransferDate', 'refNum']))
  },
  submitFundTransferFailure(state) {
    state.dialog = failed
  },
  resetFundTransfer(state) {
    state.fundTransfer = zolvaState.fundTransfer
  },
} satisfies Reducers
