import { Type } from '@sinclair/typebox'
import type { SignInResult } from '@/account/types'
import { openSession } from './accounts'
import type { Person } from './content/people'
import { good, type Gateway, jsonCall } from './kit'
import type { Lender } from './lender'
import { readSignature } from './webAuthn'

const MOST_FAILURES = 5
const LOCKED_FOR = 30 * 60_000

const text = Type.String()

/** How people get into their accounts. */
export function accessCalls(gateway: Gateway) {
  gateway.post(
    '/ovfmobilegateway/auth/signIn',
    {
      schema: jsonCall({
        /** A passkey stands in for both. */
        username: Type.Optional(Type.String({ minLength: 1 })),
        password: Type.Optional(text),
        passkey: Type.Optional(text),
        fcmToken: text,
        deviceId: Type.String({ minLength: 1 }),
        osName: text,
        osVersion: text,
      }),
    },
    ({ lender, body }) => good(signIn(lender, body)),
  )
}

type Attempt = { username?: string; password?: string; passkey?: string; deviceId: string }

const refused = { authenticated: false, jwt: '' }

function signIn(lender: Lender, attempt: Attempt): SignInResult {
  if (attempt.passkey) {
    const signature = readSignature(lender, attempt.passkey)
    if (!signature) return { ...refused, resultStatus: 'INVALID_CREDENTIAL' }
    const result = open(lender, signature.owner, attempt.deviceId)
    // Whose account is bound to another phone shows it again, once this one is free to be bound.
    if (result.authenticated) signature.useUp()
    return result
  }
  const person = lender.people.find(({ login }) => login.username === attempt.username)
  if (!person) return { ...refused, resultStatus: 'INVALID_CREDENTIAL' }

  const { login } = person
  if (lender.now() < login.lockedUntil) return { ...refused, resultStatus: 'USERNAME_LOCK' }
  if (attempt.password !== login.password) {
    login.failures++
    if (login.failures < MOST_FAILURES) return { ...refused, resultStatus: 'INVALID_CREDENTIAL' }
    Object.assign(login, { failures: 0, lockedUntil: lender.now() + LOCKED_FOR })
    return { ...refused, resultStatus: 'USERNAME_LOCK' }
  }
  login.failures = 0
  return open(lender, person, attempt.deviceId)
}

/** The first phone binds the account, and no other opens it. */
function open(lender: Lender, person: Person, deviceId: string): SignInResult {
  const { login } = person
  const deviceBound = !login.device
  login.device ??= deviceId
  if (login.device !== deviceId) return { ...refused, deviceBindingMisMatched: true }
  return { authenticated: true, jwt: openSession(lender, person, deviceId), deviceBound, passkeySupported: true }
}
