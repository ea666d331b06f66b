import { Type } from '@sinclair/typebox'
import type { SignInResult } from '@/account/types'
import { openSession } from './accounts'
import { good, type Gateway, jsonCall } from './kit'
import type { Lender } from './lender'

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
        username: Type.Optional(text),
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

type Attempt = { username?: string; password?: string; deviceId: string }

function signIn(lender: Lender, { username, password, deviceId }: Attempt): SignInResult {
  const refused = { authenticated: false, jwt: '' }
  const person = lender.people.find(({ login }) => login.username === username)
  if (!person) return { ...refused, resultStatus: 'INVALID_CREDENTIAL' }

  const { login } = person
  if (lender.now() < login.lockedUntil) return { ...refused, resultStatus: 'USERNAME_LOCK' }
  if (password !== login.password) {
    login.failures++
    if (login.failures < MOST_FAILURES) return { ...refused, resultStatus: 'INVALID_CREDENTIAL' }
    Object.assign(login, { failures: 0, lockedUntil: lender.now() + LOCKED_FOR })
    return { ...refused, resultStatus: 'USERNAME_LOCK' }
  }
  login.failures = 0

  const deviceBound = !login.device
  login.device ??= deviceId
  if (login.device !== deviceId) return { ...refused, deviceBindingMisMatched: true }
  return { authenticated: true, jwt: openSession(lender, person, deviceId), deviceBound, passkeySupported: true }
}
