import type { PayloadAction } from '@reduxjs/toolkit'
import type { ZolvaReducers } from '@/account/reducers'

type CashCodeState = {
  /** The QR code as a base64 image. */
  qrCode: string | null
  /** The number of the loan that the QR code repays. */
  qrCodeAccount: string
}

export const cashCodeState: CashCodeState = { qrCode: null, qrCodeAccount: '' }

/** The reducers for the QR code that pays in cash at 7-Eleven. */
export const cashCodeReducers = {
  /** Loads the QR code for the loan with this number, or for the active account if it is empty. */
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
} satisfies ZolvaReducers
