import { Type } from '@sinclair/typebox'
import type { SignInResult } from '@/account/types'
import { openSession } from './sessions'
import type { Person } from './content/people'
import { successReply, type Gateway, jsonRequest } from './apiFormat'
import type { Lender } from './lender'
import { verifyPasskeyLogin } from './webAuthn'

const MAX_FAILURES = 5
const LOCK_MS = 30 * 60_000

const text = Type.String()

/**
 * Adds the login route, for a user name with password or for a passkey. The routes for one-time passwords are in
 * `oneTimePasswords.ts`.
 */
export function addLoginRoutes(gateway: Gateway) {
  gateway.post(
    '/ovfmobilegateway/auth/signIn',
    {
      schema: jsonRequest({
        /** User name and password are missing if a passkey is used. */
        username: Type.Optional(Type.String({ minLength: 1 })),
        password: Type.Optional(text),
        passkey: Type.Optional(text),
        fcmToken: text,
        deviceId: Type.String({ minLength: 1 }),
        osName: text,
        osVersion: text,
      }),
    },
    ({ lender, body }) => successReply(signIn(lender, body)),
  )
}

type Attempt = { username?: string; password?: string; passkey?: string; deviceId: string }

const rejected = { authenticated: false, jwt: '' }

function signIn(lender: Lender, attempt: Attempt): SignInResult {
  if (attempt.passkey) {
    const signature = verifyPasskeyLogin(lender, attempt.passkey)
    if (!signature) return { ...rejected, resultStatus: 'INVALID_CREDENTIAL' }
    const result = logInOnPhone(lender, signature.owner, attempt.deviceId)
    // The challenge stays valid if the account is bound to another phone. The app sends the same answer again after
    // unbinding it.
    if (result.authenticated) signature.endChallenge()
    return result
  }
  const person = lender.people.find(({ login }) => login.username === attempt.username)
  if (!person) return { ...rejected, resultStatus: 'INVALID_CREDENTIAL' }

  const { login } = person
  if (lender.now() < login.lockedUntil) return { ...rejected, resultStatus: 'USERNAME_LOCK' }
  if (attempt.password !== login.password) {
    login.failures++
    if (login.failures < MAX_FAILURES) return { ...rejected, resultStatus: 'INVALID_CREDENTIAL' }
    Object.assign(login, { failures: 0, lockedUntil: lender.now() + LOCK_MS })
    return { ...rejected, resultStatus: 'USERNAME_LOCK' }
  }
  login.failures = 0
  return logInOnPhone(lender, person, attempt.deviceId)
}

/** Logs in if the account is bound to this phone, or to none. In the second case it is bound to this phone. */
function logInOnPhone(lender: Lender, person: Person, deviceId: string): SignInResult {
  const { login } = person
  const deviceBound = !login.device
  login.device ??= deviceId
  if (login.device !== deviceId) return { ...rejected, deviceBindingMisMatched: true }
  return { authenticated: true, jwt: openSession(lender, person, deviceId), deviceBound, passkeySupported: true }
}
