import type { LoginPayload } from '@/account/types'
import { createMemorySecret } from '@/core/storeReset'

const box = createMemorySecret<LoginPayload>()

/** Keeps a refused login in memory for the screen that binds this device. */
export const keepRefusedLogin = box.keep

/** Returns the refused login and forgets it. */
export function takeRefusedLogin() {
  const login = box.read()
  box.forget()
  return login
}
