import { Type } from '@sinclair/typebox'
import { randomUUID } from 'node:crypto'
import { loggedIn } from './accounts'
import { customerId, mobileNo } from './customers'
import { good, type Gateway, jsonCall, refused } from './kit'
import type { Lender } from './lender'
import { RESULTS, sendCode } from './oneTimePasswords'

/** Somebody has said who they are. What they do next names this by its token. */
export type Recognition = { customerId: string; endsAt: number }

const LIFE = 15 * 60_000
const REVOLVING = '08'

const text = Type.String()
const filled = Type.String({ minLength: 1 })
/** A day, written as its first moment in UTC. */
const birthday = Type.String({ pattern: String.raw`^\d{4}-\d\d-\d\dT00:00:00\.000Z$` })
const loanAccountNo = Type.String({ pattern: String.raw`^\d{11}$` })
const password = Type.String({ pattern: String.raw`^[\w.@'-]{6,30}$` })

type Claims = { customerId: string; mobile: string; dob: string }

const recognise = ({ people }: Lender, { customerId, mobile, dob }: Claims) =>
  people.find(person => person.customerId === customerId && person.mobile === mobile && person.dob === dob.slice(0, 10))

/** Sends a code to the person's own number. */
function begin(lender: Lender, { customerId, mobile }: Claims) {
  const otpPrefix = sendCode(lender, mobile)
  if (!otpPrefix) return good({ resultStatus: RESULTS.tooMany })
  const tempJwtToken = randomUUID()
  lender.recognised.set(tempJwtToken, { customerId, endsAt: lender.now() + LIFE })
  return good({ resultStatus: RESULTS.good, otpPrefix, tempJwtToken, mobile })
}

/** Who was recognised a short while ago and has proved the number since. */
function recall({ recognised, people, proofs, now }: Lender, token: string) {
  const found = recognised.get(token)
  if (!found || found.endsAt <= now()) return
  const person = people.find(({ customerId }) => customerId === found.customerId)
  return [...proofs.values()].includes(person?.mobile ?? '') ? person : undefined
}

/** How people get user names and passwords, get them back and change them. */
export function credentialCalls(gateway: Gateway) {
  gateway.post(
    '/ovfmobilegateway/auth/verifySignUp',
    {
      schema: jsonCall({
        customerId,
        mobile: mobileNo,
        dob: birthday,
        /** Who has a user name has forgotten the password, and the other way round. */
        username: Type.Optional(filled),
        loanAccountNo: Type.Optional(loanAccountNo),
        forgotUsername: Type.Optional(Type.Literal(true)),
      }),
    },
    ({ lender, body }) => {
      const { username, loanAccountNo = '', forgotUsername } = body
      const person = recognise(lender, body)
      if (username) return person?.login.username === username ? begin(lender, body) : refused(200, 'SIGN_UP_ERROR')

      if (loanAccountNo.slice(2, 4) !== REVOLVING) return refused(200, 'INVALID_LOAN_CODE')
      const loan = person?.accounts.find(({ account }) => account === loanAccountNo)
      if (!person || !loan) return refused(200, 'SIGN_UP_ERROR')
      // The user name goes to the mobile number, past the app.
      if (forgotUsername)
        return person.login.username ? good({ resultStatus: RESULTS.good }) : refused(200, 'SIGN_UP_ERROR')
      if (loan.accountRawStatus === 'TM') return refused(200, 'CONTACT_CS_FOR_DISABLED_LOAN')
      if (person.login.username) return refused(200, 'LN_ACCT_ALREADY_REGISTERED')
      return begin(lender, body)
    },
  )

  gateway.post(
    '/ovfmobilegateway/auth/signUp',
    {
      schema: jsonCall({
        loanAccountNo,
        customerId,
        dob: birthday,
        email: text,
        mobile: mobileNo,
        tempJwtToken: filled,
        username: Type.String({ pattern: '^[A-Za-z0-9]{6,11}$' }),
        password,
      }),
    },
    ({ lender, body: { tempJwtToken, username, password, email } }) => {
      const person = recall(lender, tempJwtToken)
      if (!person) return good({ resultStatus: 'INVALID_TEMP_JWT' })
      if (lender.people.some(({ login }) => login.username.toLowerCase() === username.toLowerCase())) {
        return good({ resultStatus: '-1' })
      }
      lender.recognised.delete(tempJwtToken)
      Object.assign(person.login, { username, password })
      if (email) person.email = email
      return good({ resultStatus: RESULTS.good })
    },
  )

  gateway.post(
    '/ovfmobilegateway/auth/forgotPasswordReset',
    {
      schema: jsonCall({
        dob: birthday,
        mobile: mobileNo,
        password,
        rePassword: text,
        tempJwtToken: filled,
        username: filled,
      }),
    },
    ({ lender, body: { tempJwtToken, username, password, rePassword } }) => {
      const person = recall(lender, tempJwtToken)
      if (person?.login.username !== username) return good({ resultStatus: 'INVALID_TEMP_JWT' })
      if (password !== rePassword) return refused(400, 'PASSWORDS_DIFFER')
      lender.recognised.delete(tempJwtToken)
      Object.assign(person.login, { password, passwordExpired: false, failures: 0, lockedUntil: 0 })
      return good({ resultStatus: RESULTS.good })
    },
  )

  gateway.post(
    '/ovfmobilegateway/api/user/verifyCurrentPassword',
    { schema: jsonCall({ username: filled, currentPassword: filled }), preHandler: loggedIn },
    ({ person: { login }, body: { username, currentPassword } }) =>
      login.username === username && login.password === currentPassword ? good({}) : refused(400, 'INVALID_PASSWORD'),
  )
  gateway.post(
    '/ovfmobilegateway/api/user/changePassword',
    { schema: jsonCall({ oldPassword: filled, newPassword: password }), preHandler: loggedIn },
    ({ person: { login }, body: { oldPassword, newPassword } }) => {
      if (login.password !== oldPassword) return refused(400, 'INVALID_PASSWORD')
      if (newPassword === oldPassword) return refused(400, 'SAME_PASSWORD')
      Object.assign(login, { password: newPassword, passwordExpired: false })
      return good({})
    },
  )
  /** The lender asks again after 90 days. */
  gateway.post(
    '/ovfmobilegateway/api/user/skipPasswordChange',
    { schema: jsonCall({}), preHandler: loggedIn },
    ({ person: { login } }) => {
      login.passwordExpired = false
      return good({})
    },
  )
}
