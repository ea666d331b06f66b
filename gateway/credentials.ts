import { Type } from '@sinclair/typebox'
import { randomUUID } from 'node:crypto'
import { requireLogin } from './sessions'
import { customerId, mobileNo } from './customers'
import { successReply, type Gateway, jsonRequest, refusalReply } from './apiFormat'
import type { Lender } from './lender'
import { OTP_RESULTS, issueOneTimePassword } from './oneTimePasswords'

/**
 * A registration or password reset in progress. The lender has found the customer, and later requests refer to this by
 * a token. `endsAt` is in milliseconds.
 */
export type CredentialChange = { customerId: string; endsAt: number }

const LIFETIME_MS = 15 * 60_000
const REVOLVING = '08'

const text = Type.String()
const requiredText = Type.String({ minLength: 1 })
/** A day, written as its first moment in UTC. */
const birthday = Type.String({ pattern: String.raw`^\d{4}-\d\d-\d\dT00:00:00\.000Z$` })
const loanAccountNo = Type.String({ pattern: String.raw`^\d{11}$` })
const password = Type.String({ pattern: String.raw`^[\w.@'-]{6,30}$` })

type PersonalDetails = { customerId: string; mobile: string; dob: string }

const findPerson = ({ people }: Lender, { customerId, mobile, dob }: PersonalDetails) =>
  people.find(person => person.customerId === customerId && person.mobile === mobile && person.dob === dob.slice(0, 10))

/**
 * Issues a one-time password for the customer's number, and starts a registration or password reset. Does neither if
 * the number already has too many valid passwords.
 */
function startChange(lender: Lender, { customerId, mobile }: PersonalDetails) {
  const otpPrefix = issueOneTimePassword(lender, mobile)
  if (!otpPrefix) return successReply({ resultStatus: OTP_RESULTS.tooMany })
  const tempJwtToken = randomUUID()
  lender.credentialChanges.set(tempJwtToken, { customerId, endsAt: lender.now() + LIFETIME_MS })
  return successReply({ resultStatus: OTP_RESULTS.good, otpPrefix, tempJwtToken, mobile })
}

/** Returns the customer of a registration or password reset, if it hasn't expired and the mobile number was proved. */
function findVerifiedPerson({ credentialChanges, people, provedNumbers, now }: Lender, token: string) {
  const found = credentialChanges.get(token)
  if (!found || found.endsAt <= now()) return
  const person = people.find(({ customerId }) => customerId === found.customerId)
  return [...provedNumbers.values()].includes(person?.mobile ?? '') ? person : undefined
}

/**
 * Adds the routes to register, to recover a forgotten user name or password, and to check, change or keep the current
 * password.
 */
export function addCredentialRoutes(gateway: Gateway) {
  gateway.post(
    '/ovfmobilegateway/auth/verifySignUp',
    {
      schema: jsonRequest({
        customerId,
        mobile: mobileNo,
        dob: birthday,
        /**
         * Only for a forgotten password. Without it, `loanAccountNo` is needed: for a registration or a forgotten user
         * name.
         */
        username: Type.Optional(requiredText),
        loanAccountNo: Type.Optional(loanAccountNo),
        forgotUsername: Type.Optional(Type.Literal(true)),
      }),
    },
    ({ lender, body }) => {
      const { username, loanAccountNo = '', forgotUsername } = body
      const person = findPerson(lender, body)
      if (username)
        return person?.login.username === username ? startChange(lender, body) : refusalReply(200, 'SIGN_UP_ERROR')

      if (loanAccountNo.slice(2, 4) !== REVOLVING) return refusalReply(200, 'INVALID_LOAN_CODE')
      const loan = person?.accounts.find(({ account }) => account === loanAccountNo)
      if (!person || !loan) return refusalReply(200, 'SIGN_UP_ERROR')
      // The lender sends the user name to the mobile number, so the reply doesn't contain it.
      if (forgotUsername)
        return person.login.username
          ? successReply({ resultStatus: OTP_RESULTS.good })
          : refusalReply(200, 'SIGN_UP_ERROR')
      if (loan.accountRawStatus === 'TM') return refusalReply(200, 'CONTACT_CS_FOR_DISABLED_LOAN')
      if (person.login.username) return refusalReply(200, 'LN_ACCT_ALREADY_REGISTERED')
      return startChange(lender, body)
    },
  )

  gateway.post(
    '/ovfmobilegateway/auth/signUp',
    {
      schema: jsonRequest({
        loanAccountNo,
        customerId,
        dob: birthday,
        email: text,
        mobile: mobileNo,
        tempJwtToken: requiredText,
        username: Type.String({ pattern: '^[A-Za-z0-9]{6,11}$' }),
        password,
      }),
    },
    ({ lender, body: { tempJwtToken, username, password, email } }) => {
      const person = findVerifiedPerson(lender, tempJwtToken)
      if (!person) return successReply({ resultStatus: 'INVALID_TEMP_JWT' })
      if (lender.people.some(({ login }) => login.username.toLowerCase() === username.toLowerCase())) {
        return successReply({ resultStatus: '-1' })
      }
      lender.credentialChanges.delete(tempJwtToken)
      Object.assign(person.login, { username, password })
      if (email) person.email = email
      return successReply({ resultStatus: OTP_RESULTS.good })
    },
  )

  gateway.post(
    '/ovfmobilegateway/auth/forgotPasswordReset',
    {
      schema: jsonRequest({
        dob: birthday,
        mobile: mobileNo,
        password,
        rePassword: text,
        tempJwtToken: requiredText,
        username: requiredText,
      }),
    },
    ({ lender, body: { tempJwtToken, username, password, rePassword } }) => {
      const person = findVerifiedPerson(lender, tempJwtToken)
      if (person?.login.username !== username) return successReply({ resultStatus: 'INVALID_TEMP_JWT' })
      if (password !== rePassword) return refusalReply(400, 'PASSWORDS_DIFFER')
      lender.credentialChanges.delete(tempJwtToken)
      Object.assign(person.login, { password, passwordExpired: false, failures: 0, lockedUntil: 0 })
      return successReply({ resultStatus: OTP_RESULTS.good })
    },
  )

  gateway.post(
    '/ovfmobilegateway/api/user/verifyCurrentPassword',
    { schema: jsonRequest({ username: requiredText, currentPassword: requiredText }), preHandler: requireLogin },
    ({ person: { login }, body: { username, currentPassword } }) =>
      login.username === username && login.password === currentPassword
        ? successReply({})
        : refusalReply(400, 'INVALID_PASSWORD'),
  )
  gateway.post(
    '/ovfmobilegateway/api/user/changePassword',
    { schema: jsonRequest({ oldPassword: requiredText, newPassword: password }), preHandler: requireLogin },
    ({ person: { login }, body: { oldPassword, newPassword } }) => {
      if (login.password !== oldPassword) return refusalReply(400, 'INVALID_PASSWORD')
      if (newPassword === oldPassword) return refusalReply(400, 'SAME_PASSWORD')
      Object.assign(login, { password: newPassword, passwordExpired: false })
      return successReply({})
    },
  )
  /** Only clears the flag. The real lender asks for a new password again after 90 days. */
  gateway.post(
    '/ovfmobilegateway/api/user/skipPasswordChange',
    { schema: jsonRequest({}), preHandler: requireLogin },
    ({ person: { login } }) => {
      login.passwordExpired = false
      return successReply({})
    },
  )
}
