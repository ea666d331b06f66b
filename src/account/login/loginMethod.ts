import { isPasskeySupported } from '@/account/passkey/passkeySupport'
import { biometrySelector } from '@/core/appSlice'
import type { RootState } from '@/core/store'

/** After this many presses the `auto` button asks for the password, in place of fingerprint, face or passkey. */
const AUTOMATIC_TRIES = 2

/** Returns which login methods this device offers. */
export function loginMethodsSelector({ app, passkey }: Pick<RootState, 'app' | 'passkey'>) {
  const { available, isActive } = biometrySelector({ app })
  const takesPasskeys = isPasskeySupported({ passkey })
  return {
    hasBiometrics: available && isActive,
    takesPasskeys,
    hasPasskey: takesPasskeys && passkey.registeredInDevice,
    usedPasskey: passkey.usedInDevice,
  }
}
export type LoginMethods = ReturnType<typeof loginMethodsSelector>

/**
 * Returns the login method for a press on the `auto` button. `attempt` counts its presses. A newcomer is not remembered
 * on this device.
 */
export function chooseLoginMethod(methods: LoginMethods, attempt: number, isNewcomer: boolean) {
  if (attempt > AUTOMATIC_TRIES || isNewcomer) return 'password'
  if (methods.hasBiometrics) return 'biometrics'
  return methods.hasPasskey && methods.usedPasskey ? 'passkey' : 'password'
}

/** Returns which icon to show beside the login button. */
export function chooseLoginIcon({ hasBiometrics, hasPasskey, takesPasskeys }: LoginMethods, isNewcomer: boolean) {
  if (hasBiometrics) return 'biometrics'
  return hasPasskey || (takesPasskeys && isNewcomer) ? 'passkey' : undefined
}

export const isPasswordNext = (attempts: number) => attempts >= AUTOMATIC_TRIES
