import type { LoginPayload } from '@/account/types'
import { secretBox } from '@/core/forgetting'

const box = secretBox<LoginPayload>()

/** A refused login on its way to the screens that bind this device. */
export const keepReLogin = box.keep

/** Gives the refused login, once. */
export function takeReLogin() {
  const login = box.read()
  box.forget()
  return login
}
