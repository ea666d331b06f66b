/*
 * Sends the requests for one-time passwords to the lender, and checks each reply against a shape,
 * so that the sagas get either complete data or a failure. The newer calls go through
 * `postSilently` and read the reply itself, while the older ones read its `data` field and leave
 * alerts to the HTTP client.
 */
import { toAnswer, type Answer } from '@/core/gateway/answers'
import { HttpService } from '@/core/gateway/httpService'
import type { OlderOtpCheck, OtpReply, OtpUsage, OtpVerification } from '@/core/otpSlice'
import { oneOf, optional, record, text, nonBlankText, type Shape } from '@/core/shapes'
import { API_PATHS } from '@/core/tables/paths'
import { LoanApplicationConstants } from '@/core/tables/resultCodes'

const { otp, requestOTP, verifyOTP, verifyOTPSTL } = API_PATHS.mobile

/**
 * The number is required, because the request may have held a nonce in its place.
 */
const sentCode = record<OtpReply>({ prefix: nonBlankText, mobileNo: nonBlankText, countryCode: optional(text) })
const proof = record<OtpVerification>({ token: nonBlankText, nonce: optional(nonBlankText) })

/**
 * Sends a request for which the HTTP client shows no alert, except that the phone is offline. The caller knows better
 * what a failure means, and must show it.
 */
async function postSilently<Data>(path: string, body: object, shape: Shape<Data>): Promise<Answer<Data>> {
  const answer = await toAnswer(HttpService().post(path, body, { silent: true }, undefined, true), shape, 'bare')
  return answer.outcome === 'good' ? answer : { ...answer, isShown: false }
}

/**
 * Any other result status, such as 21205, turns the whole answer into a failure.
 */
const good = oneOf(LoanApplicationConstants.RESULT_STATUS_OK)
/**
 * The prefix is optional so that a reply without one stays good, and `requestOtpAction` can ask
 * the customer to wait instead of reporting a server error.
 */
const olderCode = record({ resultStatus: good, otpPrefix: optional(nonBlankText) })
/**
 * A correct password may come without a token. `verifyOtpAction` then relies on an earlier one, or
 * replaces the screen.
 */
const olderProof = record({ resultStatus: good, tempJwtToken: optional(nonBlankText) })

/** The lender's API for one-time passwords. */
export const OtpService = () => ({
  request: (countryCode: string, mobileNo: string, usage: OtpUsage) =>
    postSilently(otp.request, { countryCode, mobileNo, usage }, sentCode),
  verify: (prefix: string, password: string, countryCode: string, mobileNo: string, usage: OtpUsage) =>
    postSilently(otp.verify, { prefix, password, countryCode, mobileNo, usage }, proof),

  // The older gateway interface
  requestOtp: (mobile: string, countryCode: string) =>
    toAnswer(HttpService().post(requestOTP, { countryCode, mobile }), olderCode, 'data'),
  // `verifyOtpAction` takes this method and the next off the object before calling them, so they
  // mustn't use `this`.
  verifyOtp: ({ otpPrefix, otp: code }: OlderOtpCheck) =>
    toAnswer(HttpService().post(verifyOTP, { otpPrefix, otp: code }), olderProof, 'data'),
  verifyOTPforSTL: (otpResponse: OlderOtpCheck) =>
    toAnswer(HttpService().post(verifyOTPSTL, otpResponse), olderProof, 'data'),
})
