import { isPasskeySupported } from '@/account/passkey/passkeySupport'
import { biometrySelector } from '@/core/appSlice'
import type { RootState } from '@/core/store'

/** After so many tries by finger, face or passkey the customer is led to the password. */
const AUTOMATIC_TRIES = 2

/** What a login can be made with, as far as this device knows. */
export function readLoginMethods({ app, passkey }: Pick<RootState, 'app' | 'passkey'>) {
  const { available, isActive } = biometrySelector({ app })
  const takesPasskeys = isPasskeySupported({ passkey })
  return {
    hasBiometrics: available && isActive,
    takesPasskeys,
    hasPasskey: takesPasskeys && passkey.registeredInDevice,
    usedPasskey: passkey.usedInDevice,
  }
}
export type LoginMethods = ReturnType<typeof readLoginMethods>

/** How the customer is logged in who presses the button for the nth time. Nobody is remembered for a newcomer. */
export function chooseAutomatically(methods: LoginMethods, attempt: number, isNewcomer: boolean) {
  if (attempt > AUTOMATIC_TRIES || isNewcomer) return 'password'
  if (methods.hasBiometrics) return 'biometrics'
  return methods.hasPasskey && methods.usedPasskey ? 'passkey' : 'password'
}

/** What is offered beside the button. */
export function chooseIcon({ hasBiometrics, hasPasskey, takesPasskeys }: LoginMethods, isNewcomer: boolean) {
  if (hasBiometrics) return 'biometrics'
  return hasPasskey || (takesPasskeys && isNewcomer) ? 'passkey' : undefined
}

export const isLastAutomaticTry = (attempts: number) => attempts >= AUTOMATIC_TRIES
