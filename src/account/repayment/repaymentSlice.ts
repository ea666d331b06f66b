import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import type { SysConfigEntry } from '@/core/content/appUpdate'

/** FPS is a bank transfer. The other two are cash payments in convenience stores. */
export type RepaymentMethod = 'FPS' | 'SEVEN_ELEVEN' | 'CIRCLE_K'

/** Amounts are in Hong Kong dollars. Dates begin with YYYY-MM-DD. */
type LoanFigures = {
  /** The balance due now. */
  accountBalance?: number
  paymentDueDate?: string
  previousPaymentDate?: string
  /** How the customer usually repays the loan: AP, CA, CQ or AP_SWAP. */
  defaultRepaymentMethod?: string
}

/** The repayment data of one loan. */
export type RepaymentAccountInfo = {
  loanAccountNo: string
  /** The number of the sub-account. 0 or missing if there is none. */
  loanNo?: number
  accountStatus: string
  /** The methods that the account accepts. Without a list it accepts all three. */
  methods?: { type: RepaymentMethod; isDefault?: boolean }[]
  /** True if `revolvingLoan` has the amounts, false if `installmentLoan` has them. */
  revolvingLoanFlag?: boolean
  revolvingLoan?: LoanFigures & { minPayAmount?: number }
  installmentLoan?: LoanFigures & { loanAmount?: number; monthlyInst?: number }
}

export type RepaymentInfo = { data: RepaymentAccountInfo[] }
/** `payAmt` is the amount in Hong Kong dollars. `loanNo` is the number of the sub-account, or 0. */
export type FpsCodeRequest = { loanAcctNo: string; payAmt: number; loanNo: number }
/** `byte64ImgStr` is a base64 image. `timeOut` says when the code expires. */
export type FpsCodeResult = { byte64ImgStr: string; timeOut?: string }
/**
 * `askedFor` is the request for this code. It is compared before the code is shown, because money sent to another
 * account doesn't come back. `cameAt` is when the code arrived, in milliseconds since 1970.
 */
export type FpsCode = Partial<FpsCodeResult> & { askedFor?: FpsCodeRequest; cameAt?: number }

type RepaymentState = {
  /** The repayment method that the customer has chosen last. */
  repaymentMthd: RepaymentMethod | ''
  repaymentInfo?: RepaymentInfo
  /** The last request for `repaymentInfo` has failed. */
  isInfoMissing: boolean
  /**
   * Undefined before the first request and after the screen has closed. Without an image during a request, and empty
   * after a failure.
   */
  fpsGenQRCode?: FpsCode
  /** The limits of each method, with the amounts in `val1`. */
  repaymentSysConfig?: SysConfigEntry[]
  /**
   * Whether the requests for `repaymentInfo` and `repaymentSysConfig` have ended since the screen opened. A code that
   * is requested earlier would be wasted.
   */
  isSettled: { info: boolean; sysConfig: boolean }
}

const repaymentState: RepaymentState = {
  repaymentMthd: '',
  isInfoMissing: false,
  isSettled: { info: false, sysConfig: false },
}

/** What the repayment screen shows: the loan, the limits and the FPS code. */
export const repaymentSlice = createSlice({
  name: 'repayment',
  initialState: repaymentState,
  reducers: {
    /** Loads the repayment data of the loan in the header. */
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
    /** Loads a QR code for FPS. */
    getFPSGenQRCode(state, { payload }: PayloadAction<FpsCodeRequest>) {
      state.fpsGenQRCode = { askedFor: payload }
    },
    getFPSGenQRCodeSuccess(state, { payload }: PayloadAction<FpsCode>) {
      // Ignored if the customer has left the screen. Otherwise the next visit would show an old code.
      if (state.fpsGenQRCode) state.fpsGenQRCode = payload
    },
    getFPSGenQRCodeFailure(state) {
      if (state.fpsGenQRCode) state.fpsGenQRCode = {}
    },
    /** Loads the smallest and the largest amount of each method. */
    getRepaymentSysConfig() {},
    getRepaymentSysConfigSuccess(state, { payload }: PayloadAction<SysConfigEntry[]>) {
      state.repaymentSysConfig = payload
      state.isSettled.sysConfig = true
    },
    getRepaymentSysConfigFailure(state) {
      state.isSettled.sysConfig = true
    },
    /** Clears the code when the customer leaves the repayment screen. The chosen method stays. */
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
    /** Whether the repayment data and the limits have loaded, or failed to, since the screen opened. */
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
