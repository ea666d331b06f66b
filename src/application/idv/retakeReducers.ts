import type { PayloadAction } from '@reduxjs/toolkit'
import { set, type Reducers } from '@/application/idvState'
import type { RetakeApplication } from './types'

export const retakeReducers = {
  authenticateRetakeIdvRequestSuccess: set('retakeIdvObj'),
  setRetakeIdvSecret: set('retakeIdvSecret'),
  exchangeRetakeIdvToken(state, { payload: { referenceNo } }: PayloadAction<{ referenceNo: string; token: string }>) {
    if (state.retakeIdvSecret.referenceNo !== referenceNo) state.retakeIdvSecret = { referenceNo, token: '' }
  },
  exchangeRetakeIdvTokenSuccess(
    state,
    { payload }: PayloadAction<{ referenceNo: string; tempJwtToken: string; lastIdvMethod: string }>,
  ) {
    const { referenceNo, tempJwtToken: token, lastIdvMethod } = payload
    // Meanwhile the customer may have begun something else.
    if (state.retakeIdvSecret.referenceNo !== referenceNo) return
    state.retakeIdvSecret = { referenceNo, token, lastIdvMethod }
  },
  exchangeRetakeIdvTokenFailure(_state, _error: PayloadAction<unknown>) {},
  applyRetakeIdvApplication(
    _state,
    _action: PayloadAction<{ body: RetakeApplication; successCallback: (data: { customerType: string }) => void }>,
  ) {},
  applyRetakeIdvApplicationSuccess: set('retakeIdvObj'),
  applyRetakeIdvApplicationFailure(_state, _reason: PayloadAction<unknown>) {},
} satisfies Reducers
