import type { LoginPayload } from '@/account/types'
import { createMemorySecret } from '@/core/storeReset'

const box = createMemorySecret<LoginPayload>()

/**
 * Stores a refused login in memory, for the screen that binds this device. Route parameters must not contain the
 * password.
 */
export const storeRefusedLogin = box.keep

/** Returns the refused login and removes it from the memory. */
export function takeRefusedLogin() {
  const login = box.read()
  box.forget()
  return login
}
