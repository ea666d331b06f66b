import type { LoginPayload } from '@/account/types'

let kept: LoginPayload | undefined

/** A refused login on its way to the screens that bind this device. It holds a password, which no route may carry. */
export function keepReLogin(login: LoginPayload) {
  kept = login
}

/** Gives it once. */
export function takeReLogin() {
  const login = kept
  kept = undefined
  return login
}
