import type { PayloadAction } from '@reduxjs/toolkit'
import type { Reducers } from '@/account/reducers'

type CashCodeState = {
  /** The picture in base64. */
  qrCode: string | null
  /** Whose loan that code pays off. */
  qrCodeAccount: string
}

export const cashCodeState: CashCodeState = { qrCode: null, qrCodeAccount: '' }

/** The code to repay with in cash, at 7-Eleven. */
export const cashCodeReducers = {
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
