/*
 * Opens the three screens that ask for a one-time password, each after a real request through the
 * store. `prepare` wraps the request in a promise that its success callback resolves, and the
 * screen's params are given beside it. The older screen uses another action, with other names for
 * the same target.
 */
import { getOtpRequest, otpRequestReducer } from '@/core/otpSlice'
import { navigate } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import type { FlowSteps } from '@/forms/kit/FormProgressFooter'
import { OtpPage } from '@/shared/otp/OtpPage'
import { VerificationCode } from '@/shared/otp/VerificationCode'
import { VerificationCodeV2 } from '@/shared/otp/VerificationCodeV2'
import type { KitSample } from './samples'
import { createScreenSample } from './createScreenSample'

const target = { countryCode: '852', mobileNo: '60000001' }

/** Requests a one-time password. The screen opens once the lender has sent it. */
const prepare = () =>
  new Promise<void>(resolve => {
    // The callback is the only thing that settles this promise, and it drops whatever arguments it
    // is called with.
    store.dispatch(
      otpRequestReducer({ ...target, usage: 'SWA', nextPage: 'LoanRequest', successCallback: () => resolve() }),
    )
  })
const prepareOlder = () =>
  new Promise<void>(successCallback => {
    // This action calls the number `mobile`, so the field of the shared target is renamed here.
    const { mobileNo: mobile, countryCode } = target
    store.dispatch(getOtpRequest({ mobile, countryCode, resend: true, successCallback }))
  })

/**
 * Given as `whenOtpVerified`, it ends the borrowed flow with an alert, since the kit has no next
 * step to go to.
 */
const stop = () => navigate(ROUTES.AlertPopUp, { message: 'The code was good, but the flow can’t go on.' })

const title = 'OTP Verification'
const progresses: FlowSteps = {
  Before: { progress: 1, nextStep: 'common:otp_verification' },
  First: { progress: 2, nextStep: 'common:resume_summary' },
}

export const samples: KitSample[] = [
  createScreenSample('One-time password', OtpPage, { title, prepare }),
  createScreenSample('One-time password of an account', VerificationCode, {
    title,
    prepare: prepareOlder,
    params: () => ({ usage: '', nextRoute: 'ZolvaCreateLoginCredentials', showStepLabel: false }),
  }),
  createScreenSample('One-time password that a flow borrows', VerificationCodeV2, {
    title,
    prepare,
    params: () => ({ usage: 'SWA', mask: true, progresses, whenOtpVerified: stop }),
  }),
]
