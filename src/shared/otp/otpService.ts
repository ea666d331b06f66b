import { answerTo, type Answer } from '@/core/gateway/answers'
import { HttpService } from '@/core/gateway/httpService'
import type { OlderOtpResponse, OtpReply, OtpUsage, OtpVerification } from '@/core/otpSlice'
import { optional, record, text, words, type Shape } from '@/core/shapes'
import { API_PATHS } from '@/core/tables/paths'

const { otp, requestOTP, verifyOTP, verifyOTPSTL } = API_PATHS.mobile

const sentCode = record<OtpReply>({ prefix: words, mobileNo: words, countryCode: optional(text) })
const proof = record<OtpVerification>({ token: words, nonce: optional(words) })
/** What binds a device goes on with the nonce. */
const deviceProof = record<OtpVerification>({ token: words, nonce: words })
const proofFor = (usage: OtpUsage) =>
  usage === 'DEVICE_UNBINDING' || usage === 'PASSKEY_REGISTRATION' ? deviceProof : proof

/** The client says nothing of these: whoever asks knows better what a failure means. */
async function ask<Data>(path: string, body: object, holds: Shape<Data>): Promise<Answer<Data>> {
  const answer = await answerTo(HttpService().post(path, body, { silent: true }, undefined, true), holds, 'bare')
  return answer.outcome === 'good' ? answer : { ...answer, isTold: false }
}

const olderCode = record({ otpPrefix: words })
const olderProof = record({ resultStatus: words, tempJwtToken: optional(words) })

export const OtpService = () => ({
  request: (countryCode: string, mobileNo: string, usage: OtpUsage) =>
    ask(otp.request, { countryCode, mobileNo, usage }, sentCode),
  verify: (prefix: string, password: string, countryCode: string, mobileNo: string, usage: OtpUsage) =>
    ask(otp.verify, { prefix, password, countryCode, mobileNo, usage }, proofFor(usage)),

  // The older interface
  requestOtp: (mobile: string, countryCode: string) =>
    answerTo(HttpService().post(requestOTP, { countryCode, mobile }), olderCode),
  verifyOtp: ({ otpPrefix, otp: code }: OlderOtpResponse) =>
    answerTo(HttpService().post(verifyOTP, { otpPrefix, otp: code }), olderProof),
  verifyOTPforSTL: (otpResponse: OlderOtpResponse) =>
    answerTo(HttpService().post(verifyOTPSTL, otpResponse), olderProof),
})
