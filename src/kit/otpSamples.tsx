import { getOtpRequestSuccess, otpRequestReducer, otpRequestSuccessReducer } from '@/account/otp/otpSlice'
import { store } from '@/core/store'
import { OtpPage } from '@/shared/otp/OtpPage'
import { VerificationCode } from '@/shared/otp/VerificationCode'
import { VerificationCodeV2 } from '@/shared/otp/VerificationCodeV2'
import type { KitSample } from './samples'
import { screenSample } from './screenSample'

const target = { countryCode: '852', mobileNo: '60000001' }

/** A code was sent a moment ago. */
function prepare() {
  store.dispatch(otpRequestReducer({ ...target, usage: 'SWA', nextPage: 'LoanRequest' }))
  store.dispatch(otpRequestSuccessReducer({ ...target, prefix: 'KMQZ' }))
  store.dispatch(getOtpRequestSuccess({ mobile: target.mobileNo, otpPrefix: 'KMQZ' }))
}

const title = 'OTP Verification'
const progresses = {
  Before: { progress: 1, nextStep: title },
  First: { progress: 2, nextStep: 'Application Summary' },
}

export const samples: KitSample[] = [
  screenSample('One-time password', OtpPage, { title, prepare }),
  screenSample('One-time password of an account', VerificationCode, {
    title,
    prepare,
    params: () => ({ usage: '', nextRoute: 'ZolvaCreateLoginCredentials', showStepLabel: false }),
  }),
  screenSample('One-time password that a flow borrows', VerificationCodeV2, {
    title,
    prepare,
    params: () => ({ usage: 'SWA', mask: true, progresses, whenOtpVerified: () => undefined }),
  }),
]
