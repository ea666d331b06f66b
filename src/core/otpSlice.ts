import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import type { Failure } from './gateway/answers'
import type { RouteName } from './tables/routes'

/** What a one-time password is for. The gateway prescribes the values. */
export type OtpUsage =
  'SWA' | 'LOAN_OFFER' | 'LOAN_CONFIRMATION' | 'DOCUMENT_SUBMISSION' | 'DEVICE_UNBINDING' | 'PASSKEY_REGISTRATION' | ''

/**
 * The phone number that receives a one-time password. `mobileNo` may be a nonce that stands for the number; the gateway
 * then answers with the number itself.
 */
type OtpTarget = { countryCode: string; mobileNo: string }
type Receiver = OtpTarget & {
  /**
   * The number as it was requested, which a correct password proves. `mobileNo` is the number as the lender writes it,
   * perhaps partly masked, and is what the screen shows.
   */
  requestedNumber?: OtpTarget
}

export type OtpReply = { prefix: string; mobileNo: string; countryCode?: string }
/** `token` proves to later calls that the number was verified. */
export type OtpVerification = { token: string; nonce?: string }
export type OtpRequest = Receiver & {
  usage: OtpUsage
  nextPage: RouteName | ''
  successCallback?: (reply: OtpReply) => void
  failCallback?: (answer: Failure) => void
}

export type OtpVerifyRequest = Receiver & {
  prefix: string
  /** The six digits of the one-time password. */
  password: string
  usage: OtpUsage
  successCallback: (reply: OtpVerification) => void | Promise<void>
  failCallback: (answer: Failure) => void
}

/** What is sent to the older one-time password API to check a password, in a registration or after a forgotten one. */
export type OlderOtpCheck = {
  secret: string
  customerId: string
  otpPrefix: string
  /** The six digits of the one-time password. */
  otp: string
  mobileNo: string
}

export type OtpState = {
  /** Whether the last verification succeeded. Undefined until the current password was checked. */
  verifyStatus?: boolean

  prefix: string
  countryCode: string
  mobileNo: string
  requestedNumber?: Receiver['requestedNumber']
  token: string
  /** The token of each verified number. Several people may have verified theirs on this phone. */
  proofs: { readonly [mobileNo in string]?: string }
  usage: OtpUsage
  /** The screen that opens after the verification, unless a callback handles it. */
  nextPage: RouteName | ''

  // For the older API
  otpObj: { mobile: string; otpPrefix: string }
  tempJwtToken: string
  loading: boolean
  /** A one-time password was sent. */
  success: boolean
}

const otpState: OtpState = {
  verifyStatus: undefined,
  prefix: '',
  countryCode: '',
  mobileNo: '',
  requestedNumber: undefined,
  token: '',
  proofs: {},
  usage: '',
  nextPage: '',
  otpObj: { mobile: '', otpPrefix: '' },
  tempJwtToken: '',
  loading: false,
  success: false,
}

/** Includes the country code, because numbers of two countries can have the same digits. */
const nameOf = (mobileNo: string, countryCode = '852') => `${countryCode}-${mobileNo}`

export const otpSlice = createSlice({
  name: 'otp',
  initialState: otpState,
  reducers: {
    otpRequestReducer(state, { payload }: PayloadAction<OtpRequest>) {
      state.countryCode = payload.countryCode
      state.mobileNo = payload.mobileNo
      state.requestedNumber = payload.requestedNumber ?? {
        countryCode: payload.countryCode,
        mobileNo: payload.mobileNo,
      }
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
    /** `mobileNo` is the number that was verified. By now a password may have been requested for another one. */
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

    // For the older API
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
        otpResponse: OlderOtpCheck
        /** 'STL': for a forgotten password. */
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
    /** Returns the token that proves this number, or '' if it wasn't verified. */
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
