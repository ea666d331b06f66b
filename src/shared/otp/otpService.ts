import { HttpService } from '@/core/gateway/httpService'
import { API_PATHS } from '@/core/tables/paths'
import type { OlderOtpResponse, OtpReply, OtpUsage, OtpVerification } from '@/core/otpSlice'

const { otp, requestOTP, verifyOTP, verifyOTPSTL } = API_PATHS.mobile

type OlderReply = { resultStatus: string; otpPrefix?: string; tempJwtToken?: string } | null

/** A failed call of the newer interface fails with the gateway's reply, whose bare body carries `code`. */
const ask = async <Reply>(path: string, body: object) =>
  (await HttpService().post<Reply, 'bare'>(path, body, { silent: true }, undefined, true)).data

export const OtpService = () => ({
  request: (countryCode: string, mobileNo: string, usage: OtpUsage) =>
    ask<OtpReply>(otp.request, { countryCode, mobileNo, usage }),
  verify: (prefix: string, password: string, countryCode: string, mobileNo: string, usage: OtpUsage) =>
    ask<OtpVerification>(otp.verify, { prefix, password, countryCode, mobileNo, usage }),

  // The older interface
  requestOtp: (mobile: string, countryCode: string) =>
    HttpService().post<OlderReply>(requestOTP, { countryCode, mobile }),
  verifyOtp: ({ otpPrefix, otp: code }: OlderOtpResponse) =>
    HttpService().post<OlderReply>(verifyOTP, { otpPrefix, otp: code }),
  verifyOTPforSTL: (otpResponse: OlderOtpResponse) => HttpService().post<OlderReply>(verifyOTPSTL, otpResponse),
})
