import { call, put, select } from 'typed-redux-saga'
import { changeLoading } from '@/core/appSlice'
import type { GatewayReply } from '@/core/gateway/types'
import { navigate, replace } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { onLatest } from '@/core/workflow'
import { i18n, type TextKey } from '@/i18n/translator'
import { OtpService } from './otpService'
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
  type OtpFailure,
  type OtpVerification,
} from '@/core/otpSlice'

const TOO_MANY_REQUESTS = 429
const GOOD = '0'
const RETRY_LATER = '21205'
const DIGITS_OF_A_NUMBER = 8

export function* rootOtpSaga() {
  yield* onLatest(otpRequestReducer, otpRequestAction)
  yield* onLatest(otpVerifyReducer, otpVerifyAction)
  yield* onLatest(getOtpRequest, requestOtpAction)
  yield* onLatest(verifyOtpRequest, verifyOtpAction)
}

const alert = (message: TextKey, header?: TextKey) =>
  navigate(ROUTES.AlertPopUp, {
    header: header && i18n.t(header),
    message: i18n.t(message),
    primaryBtnTitle: i18n.t('common:confirm'),
  })

/** A time-out or a lost connection brings no reply, and so no code. */
const toFailure = (failure: unknown) => (failure as GatewayReply<unknown, 'bare'> | undefined)?.data as OtpFailure

export function* otpRequestAction({ payload }: ReturnType<typeof otpRequestReducer>) {
  const { countryCode, mobileNo, usage, successCallback, failCallback } = payload
  yield* put(changeLoading(true))
  try {
    const reply = yield* call(OtpService().request, countryCode, mobileNo, usage)
    yield* put(otpRequestSuccessReducer(reply))
    successCallback?.(reply)
  } catch (error) {
    const failure = toFailure(error)
    yield* put(otpRequestFailReducer(failure))
    failCallback?.(failure)
    if (failure?.code === TOO_MANY_REQUESTS) alert('common:TRY_LATER', 'common:TRY_LATER_TITLE')
    else alert('common:SERVER_ERROR', 'common:ALERT.TITLE_ALERT')
  } finally {
    yield* put(changeLoading(false))
  }
}

/** Who asked shows what went wrong. */
export function* otpVerifyAction({ payload }: ReturnType<typeof otpVerifyReducer>) {
  const { prefix, password, countryCode, mobileNo, usage, successCallback, failCallback } = payload
  yield* put(changeLoading(true))
  try {
    let reply: OtpVerification
    try {
      reply = yield* call(OtpService().verify, prefix, password, countryCode, mobileNo, usage)
    } catch (error) {
      const failure = toFailure(error)
      yield* put(otpVerifyFailReducer(failure))
      failCallback(failure)
      return
    }
    yield* put(otpVerifySuccessReducer(reply))
    yield* call(successCallback, reply)
  } finally {
    yield* put(changeLoading(false))
  }
}

export function* requestOtpAction({ payload }: ReturnType<typeof getOtpRequest>) {
  const { mobile, countryCode, successCallback, failCallback } = payload
  function* fail(message?: TextKey, header?: TextKey) {
    yield* put(getOtpRequestFailure())
    if (message) alert(message, header)
    failCallback?.()
  }

  if (mobile.length < DIGITS_OF_A_NUMBER) {
    yield* fail('mobileVerification:form_error_invalid_mobile_format')
    return
  }
  yield* put(changeLoading(true))
  try {
    const { data: reply } = yield* call(OtpService().requestOtp, mobile, countryCode)
    const { resultStatus, otpPrefix } = reply.data ?? {}
    if (resultStatus === GOOD && otpPrefix) {
      yield* put(getOtpRequestSuccess({ mobile, otpPrefix }))
      successCallback?.()
    } else if (resultStatus === GOOD || resultStatus === RETRY_LATER) {
      yield* fail('common:please_retry', 'common:just_a_second')
    } else yield* fail('common:SERVER_ERROR')
  } catch {
    // The client tells why.
    yield* fail()
  } finally {
    yield* put(changeLoading(false))
  }
}

export function* verifyOtpAction({ payload }: ReturnType<typeof verifyOtpRequest>) {
  const { otpResponse, usage, linkPath, successCallback, failCallback } = payload
  const { verifyOTPforSTL, verifyOtp } = OtpService()
  function* fail() {
    yield* put(verifyOtpRequestFailure())
    failCallback?.()
  }

  yield* put(changeLoading(true))
  try {
    const { data: reply } = yield* call(usage === 'STL' ? verifyOTPforSTL : verifyOtp, otpResponse)
    const { tempJwtToken, resultStatus } = reply.data ?? {}
    if (!resultStatus) {
      yield* fail()
      return alert('common:SERVER_ERROR')
    }
    if (tempJwtToken) yield* put(verifyOtpRequestSuccess(tempJwtToken))
    const isGood = resultStatus === GOOD
    yield* put(verifyOtpStatus(isGood))
    if (!isGood) return failCallback?.()

    // An earlier step may have brought the token.
    if (yield* select(tempJwtTokenSelector)) {
      successCallback?.()
      if (linkPath) navigate(linkPath)
    } else if (linkPath) replace(linkPath)
  } catch {
    yield* fail()
  } finally {
    yield* put(changeLoading(false))
  }
}
