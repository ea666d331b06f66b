import type { PayloadAction } from '@reduxjs/toolkit'
import { type Reducers } from '@/account/reducers'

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
} satisfies Reducers
