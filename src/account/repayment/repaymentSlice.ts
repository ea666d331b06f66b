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
  /** The number of the sub-account; shown and sent when not 0. */
  loanNo?: number
  accountStatus: string
  /** Without a list the account takes all three. */
  methods?: { type: RepaymentMethod; isDefault?: boolean }[]
  /** Says which of the two records below holds the figures. */
  revolvingLoanFlag?: boolean
  revolvingLoan?: LoanFigures & { minPayAmount?: number }
  installmentLoan?: LoanFigures & { loanAmount?: number; monthlyInst?: number }
}

export type RepaymentInfo = { data: RepaymentAccountInfo[] }
export type FpsCodeRequest = { loanAcctNo: string; payAmt: number; loanNo: number }
/** `byte64ImgStr` is the picture in base64, `timeOut` when the code ends. */
export type FpsCodeResult = { byte64ImgStr: string; timeOut?: string }
/** What it was asked for is kept beside it: money that went to another account does not come back. */
export type FpsCode = Partial<FpsCodeResult> & { askedFor?: FpsCodeRequest; cameAt?: number }

type RepaymentState = {
  repaymentMthd: RepaymentMethod | ''
  repaymentInfo?: RepaymentInfo
  /** It could not be had when it was last asked for. */
  isInfoMissing: boolean
  /** Absent until a code was asked for, without a picture while it is on its way, empty after a failure. */
  fpsGenQRCode?: FpsCode
  /** The limits of each method; the amount stands in `val1`. */
  repaymentSysConfig?: SysConfigEntry[]
  /** Whether the lender has answered or failed since the screen opened. Codes that are asked for earlier are wasted. */
  isSettled: { info: boolean; sysConfig: boolean }
}

const repaymentState: RepaymentState = {
  repaymentMthd: '',
  isInfoMissing: false,
  isSettled: { info: false, sysConfig: false },
}

export const repaymentSlice = createSlice({
  name: 'repayment',
  initialState: repaymentState,
  reducers: {
    getRepaymentInfo(state) {
      state.isInfoMissing = false
    },
    getRepaymentInfoSuccess(state, { payload }: PayloadAction<RepaymentInfo>) {
      state.repaymentInfo = payload
      state.isSettled.info = true
    },
    getRepaymentInfoFailure(state) {
      state.isInfoMissing = true
      state.isSettled.info = true
    },
    updateRepaymentMethod(state, { payload }: PayloadAction<RepaymentMethod>) {
      state.repaymentMthd = payload
    },
    getFPSGenQRCode(state, { payload }: PayloadAction<FpsCodeRequest>) {
      state.fpsGenQRCode = { askedFor: payload }
    },
    getFPSGenQRCodeSuccess(state, { payload }: PayloadAction<FpsCode>) {
      // Whoever has left the screen by now would find an old code on the next visit.
      if (state.fpsGenQRCode) state.fpsGenQRCode = payload
    },
    getFPSGenQRCodeFailure(state) {
      if (state.fpsGenQRCode) state.fpsGenQRCode = {}
    },
    getRepaymentSysConfig() {},
    getRepaymentSysConfigSuccess(state, { payload }: PayloadAction<SysConfigEntry[]>) {
      state.repaymentSysConfig = payload
      state.isSettled.sysConfig = true
    },
    getRepaymentSysConfigFailure(state) {
      state.isSettled.sysConfig = true
    },
    /** By the next visit codes have ended and figures have changed. The chosen method stays. */
    leaveRepayment(state) {
      state.fpsGenQRCode = undefined
      state.isSettled = repaymentState.isSettled
    },
  },
  selectors: {
    repaymentMethodSelector: state => state.repaymentMthd,
    repaymentInfoSelector: state => state.repaymentInfo,
    isRepaymentInfoMissingSelector: state => state.isInfoMissing,
    fpsGenQRCodeSelector: state => state.fpsGenQRCode,
    repaymentSysConfigSelector: state => state.repaymentSysConfig,
    isSettledSelector: ({ isSettled }) => isSettled.info && isSettled.sysConfig,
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
  leaveRepayment,
} = repaymentSlice.actions

export const {
  repaymentMethodSelector,
  repaymentInfoSelector,
  isRepaymentInfoMissingSelector,
  fpsGenQRCodeSelector,
  repaymentSysConfigSelector,
  isSettledSelector,
} = repaymentSlice.selectors
