import { select } from 'typed-redux-saga'
import { otpVerifyTokenSelector } from '@/core/otpSlice'
import { stlApplicationSelector } from './stlSlice'

/** Whoever proved a number shows the proof. */
export function* applicationToSend() {
  const application = yield* select(stlApplicationSelector)
  const token = yield* select(otpVerifyTokenSelector)
  return application.requestType === 'OTP' && token ? { ...application, token } : application
}
