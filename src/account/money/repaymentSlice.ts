import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import type { SysConfigEntry } from '@/core/content/appUpdate'

export type RepaymentMethod = 'FPS' | 'SEVEN_ELEVEN' | 'CIRCLE_K'

/** Amounts in Hong Kong dollars, dates beginning with YYYY-MM-DD. */
type LoanFigures = {
  /** Due now. */
  accountBalance?: number
  paymentDueDate?: string
  previousPaymentDate?: string
  /** The account's standing method: AP, CA, CQ or AP_SWAP. */
  defaultRepaymentMethod?: string
}

export type RepaymentAccountInfo = {
  loanAccountNo: string
  /** Of the sub-account; shown and sent when not 0. */
  loanNo?: number
  accountStatus: string
  /** None: all three. */
  methods?: { type: RepaymentMethod; isDefault?: boolean }[]
  /** Says which of the two records below holds the figures. */
  revolvingLoanFlag?: boolean
  revolvingLoan?: LoanFigures & { minPayAmount?: number }
  installmentLoan?: LoanFigures & { loanAmount?: number; monthlyInst?: number }
}

export type RepaymentInfo = { data: RepaymentAccountInfo[] }
/** `byte64ImgStr` is the picture in base64, `timeOut` when the code ends. */
export type FpsCode = { byte64ImgStr?: string; timeOut?: string }

export type RepaymentState = {
  repaymentMthd: RepaymentMethod | ''
  repaymentInfo?: RepaymentInfo
  /** Absent until a code was asked for, empty after a failure. */
  fpsGenQRCode?: FpsCode
  /** The limits of each method; the amount stands in `val1`. */
  repaymentSysConfig?: SysConfigEntry[]
}

export const repaymentState: RepaymentState = { repaymentMthd: '' }

export const repaymentSlice = createSlice({
  name: 'repayment',
  initialState: repaymentState,
  reducers: {
    getRepaymentInfo() {},
    getRepaymentInfoSuccess(state, { payload }: PayloadAction<RepaymentInfo>) {
      state.repaymentInfo = payload
    },
    getRepaymentInfoFailure() {},
    updateRepaymentMethod(state, { payload }: PayloadAction<RepaymentMethod>) {
      state.repaymentMthd = payload
    },
    getFPSGenQRCode(_state, _action: PayloadAction<{ loanAcctNo: string; payAmt: number; loanNo?: number }>) {},
    getFPSGenQRCodeSuccess(state, { payload }: PayloadAction<FpsCode>) {
      state.fpsGenQRCode = payload
    },
    getFPSGenQRCodeFailure(state) {
      state.fpsGenQRCode = {}
    },
    getRepaymentSysConfig() {},
    getRepaymentSysConfigSuccess(state, { payload }: PayloadAction<SysConfigEntry[]>) {
      state.repaymentSysConfig = payload
    },
    getRepaymentSysConfigFailure() {},
  },
  selectors: {
    repaymentMethodSelector: state => state.repaymentMthd,
    repaymentInfoSelector: state => state.repaymentInfo,
    fpsGenQRCodeSelector: state => state.fpsGenQRCode,
    repaymentSysConfigSelector: state => state.repaymentSysConfig,
  },
})

export const {
  getRepaymentInfo,
  getRepaymentInfoSuccess,
  getRepaymentInfoFailure,
  updateRepaymentMethod,
  getFPSGenQRCode,
  getFPSGenQRCodeSuccess,
  getFPSGenQRCodeFailure,
  getRepaymentSysConfig,
  getRepaymentSysConfigSuccess,
  getRepaymentSysConfigFailure,
} = repaymentSlice.actions

export const { repaymentMethodSelector, repaymentInfoSelector, fpsGenQRCodeSelector, repaymentSysConfigSelector } =
  repaymentSlice.selectors
