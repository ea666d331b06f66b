import { call, put, select } from 'typed-redux-saga'
import { callGateway, showFailure } from '@/core/callGateway'
import { trackCurrentScreen, navigate, replaceScreen } from '@/core/navigation'
import {
  getOtpRequest,
  getOtpRequestFailure,
  getOtpRequestSuccess,
  otpRequestFailReducer,
  otpRequestReducer,
  otpRequestSuccessReducer,
  otpVerifyFailReducer,
  otpVerifyReducer,
  otpVerifySuccessReducer,
  tempJwtTokenSelector,
  verifyOtpRequest,
  verifyOtpRequestFailure,
  verifyOtpRequestSuccess,
  verifyOtpStatus,
} from '@/core/otpSlice'
import { ANSWER_CODES, RESULT_CODES } from '@/core/tables/resultCodes'
import { onLatest } from '@/core/sagaWatchers'
import { showOtpRetryAlert, showTooManyOtpsAlert, showOtpFailure, showWrongNumberAlert } from './otpAlerts'
import { OtpService } from './otpService'

const DIGITS_OF_A_NUMBER = 8

/** Handles the actions that request and check one-time passwords. */
export function* rootOtpSaga() {
  yield* onLatest(otpRequestReducer, otpRequestAction)
  yield* onLatest(otpVerifyReducer, otpVerifyAction)
  yield* onLatest(getOtpRequest, requestOtpAction)
  yield* onLatest(verifyOtpRequest, verifyOtpAction)
}

/**
 * Requests a one-time password from the lender, and stores its receiver. Shows an alert if the lender refuses or
 * doesn't answer. Calls `successCallback` or `failCallback` of the payload.
 */
export function* otpRequestAction({ payload }: ReturnType<typeof otpRequestReducer>) {
  const { countryCode, mobileNo, usage, successCallback, failCallback } = payload
  const answer = yield* callGateway(() => OtpService().request(countryCode, mobileNo, usage))
  if (answer.outcome !== 'good') {
    yield* put(otpRequestFailReducer(answer))
    failCallback?.(answer)
    return showFailure(answer, { [ANSWER_CODES.TOO_MANY_REQUESTS]: showTooManyOtpsAlert }, showOtpFailure)
  }
  yield* put(otpRequestSuccessReducer(answer.data))
  successCallback?.(answer.data)
}

/**
 * Asks the lender whether a one-time password is correct, and stores the result. Then calls `successCallback` or
 * `failCallback` of the payload. `failCallback` must tell the customer about the failure.
 */
export function* otpVerifyAction({ payload }: ReturnType<typeof otpVerifyReducer>) {
  const { prefix, password, countryCode, mobileNo, usage, requestedNumber, successCallback, failCallback } = payload
  const answer = yield* callGateway(() => OtpService().verify(prefix, password, countryCode, mobileNo, usage))
  if (answer.outcome !== 'good') {
    yield* put(otpVerifyFailReducer(answer))
    return failCallback(answer)
  }
  yield* put(otpVerifySuccessReducer({ ...answer.data, ...(requestedNumber ?? { countryCode, mobileNo }) }))
  yield* call(successCallback, answer.data)
}

/**
 * Requests a one-time password through the older gateway interface, and stores its receiver. Shows an alert if the
 * phone number is too short, or if the lender refuses or doesn't answer. Calls `successCallback` or `failCallback` of
 * the payload.
 */
export function* requestOtpAction({ payload }: ReturnType<typeof getOtpRequest>) {
  const { mobile, countryCode, successCallback, failCallback } = payload
  if (mobile.length < DIGITS_OF_A_NUMBER) {
    showWrongNumberAlert()
    yield* put(getOtpRequestFailure())
    return failCallback?.()
  }
  const answer = yield* callGateway(() => OtpService().requestOtp(mobile, countryCode))
  if (answer.outcome === 'good' && answer.data.otpPrefix) {
    yield* put(getOtpRequestSuccess({ mobile, otpPrefix: answer.data.otpPrefix }))
    return successCallback?.()
  }
  // Without a prefix the lender hasn't sent a one-time password: the last one is too recent.
  if (answer.outcome === 'good') showOtpRetryAlert()
  else showFailure(answer, { [RESULT_CODES.RETRY_LATER]: showOtpRetryAlert }, showOtpFailure)
  yield* put(getOtpRequestFailure())
  failCallback?.()
}

/**
 * Sends a one-time password to the older gateway interface, which checks it.
 * - If the password is correct, calls `successCallback`. Then opens the screen `linkPath`, unless the customer has
 *   opened another screen meanwhile.
 * - If the password is wrong, stores that, so that the screen shows it. Calls `failCallback`.
 * - After any other failure, shows an alert, and calls `failCallback`.
 */
export function* verifyOtpAction({ payload }: ReturnType<typeof verifyOtpRequest>) {
  const { otpResponse, usage, linkPath, beforeNext, successCallback, failCallback } = payload
  const { verifyOTPforSTL, verifyOtp } = OtpService()
  const isHere = trackCurrentScreen()
  const answer = yield* callGateway(() => (usage === 'STL' ? verifyOTPforSTL : verifyOtp)(otpResponse))
  if (answer.outcome !== 'good') {
    // A password counts as wrong only if the lender says so. Any other failure is shown as an alert.
    if (answer.code && !answer.isShown) yield* put(verifyOtpStatus(false))
    else {
      yield* put(verifyOtpRequestFailure())
      showFailure(answer, {}, showOtpFailure)
    }
    return failCallback?.()
  }
  const { tempJwtToken } = answer.data
  if (tempJwtToken) yield* put(verifyOtpRequestSuccess(tempJwtToken))
  yield* put(verifyOtpStatus(true))
  if (isHere()) beforeNext?.()
  successCallback?.()
  if (!linkPath || !isHere()) return
  // An earlier step may have stored a token.
  if (yield* select(tempJwtTokenSelector)) navigate(linkPath)
  else replaceScreen(linkPath)
}
