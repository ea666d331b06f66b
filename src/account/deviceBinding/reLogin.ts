import type { LoginPayload } from '@/account/types'
import { createMemorySecret } from '@/core/storeReset'

const box = createMemorySecret<LoginPayload>()

/** A refused login on its way to the screens that bind this device. */
export const keepReLogin = box.keep

/** Gives the refused login, once. */
export function takeReLogin() {
  const login = box.read()
  box.forget()
  return login
}
