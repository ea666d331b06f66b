import type { PayloadAction } from '@reduxjs/toolkit'
import { set, type Reducers } from '@/application/idvState'
import type { RetakeRequest } from './types'

export const retakeReducers = {
  authenticateRetakeIdvRequestSuccess: set('retakeIdvObj'),
  setRetakeIdvSecret: set('retakeIdvSecret'),
  /** Starts the saga that requests the token for repeating an identity check. */
  exchangeRetakeIdvToken(_state, _action: PayloadAction<{ referenceNo: string; token: string }>) {},
  exchangeRetakeIdvTokenSuccess(
    state,
    { payload }: PayloadAction<{ referenceNo: string; tempJwtToken: string; lastIdvMethod: string }>,
  ) {
    const { referenceNo, tempJwtToken: token, lastIdvMethod } = payload
    state.retakePermission = { referenceNo, token, lastIdvMethod }
    // If the customer has started this check meanwhile, it uses the new token.
    if (state.retakeIdvSecret.referenceNo === referenceNo) state.retakeIdvSecret = state.retakePermission
  },
  exchangeRetakeIdvTokenFailure(_state, _error: PayloadAction<unknown>) {},
  /** Starts the saga that submits a repeated identity check. */
  applyRetakeIdvApplication(
    _state,
    _action: PayloadAction<{ body: RetakeRequest; successCallback: (data: { customerType: string }) => void }>,
  ) {},
  applyRetakeIdvApplicationSuccess: set('retakeIdvObj'),
  applyRetakeIdvApplicationFailure(_state, _reason: PayloadAction<unknown>) {},
} satisfies Reducers
