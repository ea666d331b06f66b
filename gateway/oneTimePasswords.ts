import { Type } from '@sinclair/typebox'
import type { FastifyReply } from 'fastify'
import { randomInt, randomUUID } from 'node:crypto'
import type { OtpReply, OtpUsage, OtpVerification } from '../src/core/otpSlice'
import { ONE_TIME_PASSWORD } from './content/people'
import { customerId, mobileNo } from './customers'
import { jsonRequestWithoutDevice, successReply, type Gateway, jsonRequest } from './apiFormat'
import type { Lender } from './lender'
import type { Settings } from './settings'

/** The app counts down one minute. The rest is for the transmission. */
const LIFETIME_MS = 65_000
const MAX_VALID = 5

/** A one-time password that wasn't used yet. It is valid until `endsAt`, in milliseconds. */
export type OneTimePassword = { mobile: string; endsAt: number }

/**
 * Makes a one-time password valid for this mobile number, and returns the prefix that the app shows with it. No message
 * is sent: the password is always `ONE_TIME_PASSWORD`. Returns undefined if this number already has five valid ones.
 */
export function issueOneTimePassword({ oneTimePasswords, now }: Lender, mobile: string) {
  for (const [prefix, { endsAt }] of oneTimePasswords) if (endsAt <= now()) oneTimePasswords.delete(prefix)
  if ([...oneTimePasswords.values()].filter(code => code.mobile === mobile).length >= MAX_VALID) return
  const prefix = Array.from({ length: 3 }, () => String.fromCharCode(randomInt(65, 91))).join('')
  oneTimePasswords.set(prefix, { mobile, endsAt: now() + LIFETIME_MS })
  return prefix
}

/**
 * Checks a one-time password. If it is right, returns a token that proves the mobile number, and the password can't be
 * used again. Otherwise returns an error code as `failure`.
 */
function verifyOneTimePassword({ oneTimePasswords, provedNumbers, now }: Lender, prefix: string, password: string) {
  const code = oneTimePasswords.get(prefix)
  if (!code || code.endsAt <= now()) return { failure: 401 }
  if (password !== ONE_TIME_PASSWORD) return { failure: 400 }
  oneTimePasswords.delete(prefix)
  const token = randomUUID()
  provedNumbers.set(token, code.mobile)
  return { token }
}

const text = Type.String()
const sixDigits = Type.String({ pattern: String.raw`^\d{6}$` })

/** Adds the routes to request and to check one-time passwords. */
export function addOneTimePasswordRoutes(gateway: Gateway) {
  const usages = ['SWA', 'LOAN_OFFER', 'LOAN_CONFIRMATION', 'DOCUMENT_SUBMISSION', ...NONCE_USAGES, ''] as const
  const usage = Type.Union(usages.map(word => Type.Literal(word satisfies OtpUsage)))
  const refuse = (reply: FastifyReply, code = 400) => reply.code(code).send({ code })

  gateway.post(
    '/ovfmobilegateway/api/v2/otp/request',
    { schema: jsonRequestWithoutDevice({ countryCode: text, mobileNo: text, usage }) },
    ({ lender, body: { countryCode, mobileNo: given } }, reply) => {
      const mobile = lender.numbersByNonce.get(given) ?? given
      if (!/^\d{8}$/.test(mobile)) return refuse(reply)
      const prefix = issueOneTimePassword(lender, mobile)
      if (!prefix) return refuse(reply, 429)
      const mobileNo = NUMBER_FORMATS[lender.settings.numberTold](mobile)
      return { prefix, countryCode: countryCode || '852', mobileNo } satisfies OtpReply
    },
  )
  gateway.post(
    '/ovfmobilegateway/api/v2/otp/verify',
    {
      schema: jsonRequestWithoutDevice({ prefix: text, password: sixDigits, countryCode: text, mobileNo: text, usage }),
    },
    ({ lender, body: { prefix, password, usage } }, reply) => {
      const { token, failure } = verifyOneTimePassword(lender, prefix, password)
      if (!token) return refuse(reply, failure)
      return { token, nonce: NONCE_USAGES.some(word => word === usage) ? token : undefined } satisfies OtpVerification
    },
  )

  // The older requests serve registration and forgotten passwords.
  gateway.post(
    '/ovfmobilegateway/api/common/requestOTP',
    { schema: jsonRequest({ countryCode: text, mobile: mobileNo }) },
    ({ lender, body: { mobile } }) => {
      const otpPrefix = issueOneTimePassword(lender, mobile)
      return successReply({ resultStatus: otpPrefix ? OTP_RESULTS.good : OTP_RESULTS.tooMany, otpPrefix })
    },
  )
  const verify = (lender: Lender, { otpPrefix, otp }: { otpPrefix: string; otp: string }) => {
    const { token } = verifyOneTimePassword(lender, otpPrefix, otp)
    return successReply({ resultStatus: token ? OTP_RESULTS.good : OTP_RESULTS.wrong, tempJwtToken: token })
  }
  gateway.post(
    '/ovfmobilegateway/api/common/verifyOtp',
    { schema: jsonRequest({ otpPrefix: text, otp: sixDigits }) },
    ({ lender, body }) => verify(lender, body),
  )
  gateway.post(
    '/ovfmobilegateway/api/common/verifyOtpForStl',
    {
      schema: jsonRequest({
        secret: Type.String({ minLength: 1 }),
        customerId: Type.Union([customerId, Type.Literal('')]),
        otpPrefix: text,
        otp: sixDigits,
        mobileNo,
      }),
    },
    ({ lender, body }) => verify(lender, body),
  )
}

const NUMBER_FORMATS: Record<Settings['numberTold'], (mobile: string) => string> = {
  'as asked': mobile => mobile,
  'with its country': mobile => `+852${mobile}`,
  'in part': mobile => `****${mobile.slice(4)}`,
}

/** With these usages the app continues with `nonce` in place of `token`. Both have the same value. */
const NONCE_USAGES = ['DEVICE_UNBINDING', 'PASSKEY_REGISTRATION'] as const

/** `data.resultStatus` of the older requests. */
export const OTP_RESULTS = { good: '0', tooMany: '21205', wrong: '21206' }
