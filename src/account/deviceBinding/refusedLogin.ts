import type { LoginPayload } from '@/account/types'
import { createMemorySecret } from '@/core/storeReset'

const box = createMemorySecret<LoginPayload>()

/**
 * Stores a login in memory that the lender refused, because the account is bound to another device. The screen that
 * binds this device repeats it. Route parameters must not contain the password.
 */
export const storeRefusedLogin = box.keep

/**
 * Returns the login that the lender refused because the account is bound to another device, and removes it from memory.
 * Undefined if there is none.
 */
export function takeRefusedLogin() {
  const login = box.read()
  box.forget()
  return login
}
