import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import type { Failure } from './gateway/answers'
import type { RouteName } from './tables/routes'

/** What a code is for, in the gateway's words. */
export type OtpUsage =
  'SWA' | 'LOAN_OFFER' | 'LOAN_CONFIRMATION' | 'DOCUMENT_SUBMISSION' | 'DEVICE_UNBINDING' | 'PASSKEY_REGISTRATION' | ''

/** Where a code goes. A nonce may stand for the number; the gateway then answers with the number itself. */
type OtpTarget = { countryCode: string; mobileNo: string }
type Receiver = OtpTarget & {
  /**
   * The number that was asked for, and that a good code proves. The lender may write it otherwise, or hide a part of it, and
   * the page of the code names it as the lender does.
   */
  askedFor?: OtpTarget
}

export type OtpReply = { prefix: string; mobileNo: string; countryCode?: string }
/** `token` proves the number to later calls. */
export type OtpVerification = { token: string; nonce?: string }
export type OtpRequest = Receiver & {
  usage: OtpUsage
  nextPage: RouteName | ''
  successCallback?: (reply: OtpReply) => void
  failCallback?: (answer: Failure) => void
}

export type OtpVerifyRequest = Receiver & {
  prefix: string
  /** The six digits. */
  password: string
  usage: OtpUsage
  successCallback: (reply: OtpVerification) => void | Promise<void>
  failCallback: (answer: Failure) => void
}

/** The older interface serves registration and the forgotten password. */
export type OlderOtpResponse = {
  secret: string
  customerId: string
  otpPrefix: string
  /** The six digits. */
  otp: string
  mobileNo: string
}

export type OtpState = {
  /** Verdict on the last verification, unset while there is none for the current code. */
  verifyStatus?: boolean

  prefix: string
  countryCode: string
  mobileNo: string
  askedFor?: Receiver['askedFor']
  token: string
  /** What proves each number that was proved. Others may have proved theirs on this phone since. */
  proofs: { readonly [mobileNo in string]?: string }
  usage: OtpUsage
  /** Opened after the verification when nobody waits for it. */
  nextPage: RouteName | ''

  // Of the older interface
  otpObj: { mobile: string; otpPrefix: string }
  tempJwtToken: string
  loading: boolean
  /** A code was issued. */
  success: boolean
}

const otpState: OtpState = {
  verifyStatus: undefined,
  prefix: '',
  countryCode: '',
  mobileNo: '',
  askedFor: undefined,
  token: '',
  proofs: {},
  usage: '',
  nextPage: '',
  otpObj: { mobile: '', otpPrefix: '' },
  tempJwtToken: '',
  loading: false,
  success: false,
}

/** Numbers of two countries may have the same digits. */
const nameOf = (mobileNo: string, countryCode = '852') => `${countryCode}-${mobileNo}`

export const otpSlice = createSlice({
  name: 'otp',
  initialState: otpState,
  reducers: {
    otpRequestReducer(state, { payload }: PayloadAction<OtpRequest>) {
      state.countryCode = payload.countryCode
      state.mobileNo = payload.mobileNo
      state.askedFor = payload.askedFor ?? { countryCode: payload.countryCode, mobileNo: payload.mobileNo }
      state.usage = payload.usage
      state.nextPage = payload.nextPage
      state.verifyStatus = undefined
    },
    otpRequestSuccessReducer(state, { payload }: PayloadAction<OtpReply>) {
      state.prefix = payload.prefix
      state.countryCode = payload.countryCode ?? state.countryCode
      state.mobileNo = payload.mobileNo
    },
    otpRequestFailReducer(_state, _action: PayloadAction<Failure>) {},
    otpVerifyReducer(state, { payload }: PayloadAction<OtpVerifyRequest>) {
      state.countryCode = payload.countryCode
      state.mobileNo = payload.mobileNo
    },
    /** For the number that was proved: somebody may have asked for a code to another one since. */
    otpVerifySuccessReducer(
      state,
      { payload }: PayloadAction<OtpVerification & Partial<OtpTarget> & { mobileNo: string }>,
    ) {
      state.token = payload.token
      state.proofs = { ...state.proofs, [nameOf(payload.mobileNo, payload.countryCode)]: payload.token }
      state.verifyStatus = true
    },
    otpVerifyFailReducer(state, _action: PayloadAction<Failure>) {
      state.verifyStatus = false
    },

    // The older interface
    getOtpRequest(
      state,
      _action: PayloadAction<{
        mobile: string
        countryCode: string
        resend: true
        successCallback?: () => void
        failCallback?: () => void
      }>,
    ) {
      state.verifyStatus = undefined
      state.loading = true
    },
    getOtpRequestSuccess(state, { payload }: PayloadAction<OtpState['otpObj']>) {
      state.otpObj = payload
      state.verifyStatus = undefined
      state.loading = false
      state.success = true
    },
    getOtpRequestFailure(state) {
      state.loading = false
    },
    verifyOtpRequest(
      state,
      _action: PayloadAction<{
        otpResponse: OlderOtpResponse
        /** STL: the forgotten password. */
        usage: 'STL' | ''
        linkPath?: RouteName
        beforeNext?: () => void
        successCallback?: () => void
        failCallback?: () => void
      }>,
    ) {
      state.verifyStatus = undefined
      state.loading = true
    },
    verifyOtpRequestSuccess(state, { payload }: PayloadAction<string>) {
      state.tempJwtToken = payload
      state.verifyStatus = undefined
      state.loading = false
    },
    verifyOtpStatus(state, { payload }: PayloadAction<boolean>) {
      state.verifyStatus = payload
      state.loading = false
    },
    verifyOtpRequestFailure(state) {
      state.loading = false
    },

    resetOtp: () => otpState,
  },
  selectors: {
    otp2Selector: state => state,
    otpVerifyStatusSelector: state => state.verifyStatus,
    otpSelector: state => state.otpObj,
    tempJwtTokenSelector: state => state.tempJwtToken,
    /** For whoever names the number. */
    proofSelector: (state, mobileNo: string, countryCode?: string) => state.proofs[nameOf(mobileNo, countryCode)] ?? '',
  },
})

export const {
  otpRequestReducer,
  otpRequestSuccessReducer,
  otpRequestFailReducer,
  otpVerifyReducer,
  otpVerifySuccessReducer,
  otpVerifyFailReducer,
  getOtpRequest,
  getOtpRequestSuccess,
  getOtpRequestFailure,
  verifyOtpRequest,
  verifyOtpRequestSuccess,
  verifyOtpStatus,
  verifyOtpRequestFailure,
  resetOtp,
} = otpSlice.actions

export const { otp2Selector, otpVerifyStatusSelector, otpSelector, tempJwtTokenSelector, proofSelector } =
  otpSlice.selectors
