import { isPasskeySupported } from '@/account/passkey/passkeySupport'
import { biometrySelector } from '@/core/appSlice'
import type { RootState } from '@/core/store'

/** After this many presses the `auto` button opens the login screen, in place of using fingerprint, face or passkey. */
const AUTOMATIC_TRIES = 2

/**
 * Returns which login methods this device offers:
 * - `hasBiometrics`: the biometric login is switched on
 * - `supportsPasskeys`: passkeys can be used
 * - `hasPasskey`: the device has a passkey already
 * - `usedPasskey`: the last login used a passkey, or the customer has created one since
 */
export function loginMethodsSelector({ app, passkey }: Pick<RootState, 'app' | 'passkey'>) {
  const { available, isActive } = biometrySelector({ app })
  const supportsPasskeys = isPasskeySupported({ passkey })
  return {
    /** The phone has a sensor, and the biometric login is switched on. */
    hasBiometrics: available && isActive,
    /** The phone supports passkeys, and the lender and the last login allow them. */
    supportsPasskeys,
    /** The phone has a passkey for the account, as far as the app knows. */
    hasPasskey: supportsPasskeys && passkey.registeredInDevice,
    /** The last login used a passkey, or the customer has created one since. */
    usedPasskey: passkey.usedInDevice,
  }
}
export type LoginMethods = ReturnType<typeof loginMethodsSelector>

/**
 * Returns how a press on a `LoginButton` with `displayMode` `auto` logs the customer in. The first rule that fits
 * applies:
 * - `password` from the third press on (`attempt` 3), or if no customer is remembered on this device (`isNewcomer`)
 * - `biometrics` if the biometric login is switched on
 * - `passkey` if this device has one and the customer last used a passkey
 * - `password` in all other cases
 */
export function chooseLoginMethod(methods: LoginMethods, attempt: number, isNewcomer: boolean) {
  if (attempt > AUTOMATIC_TRIES || isNewcomer) return 'password'
  if (methods.hasBiometrics) return 'biometrics'
  return methods.hasPasskey && methods.usedPasskey ? 'passkey' : 'password'
}

/**
 * Returns the login method whose icon is shown beside the login button. The first rule that fits applies:
 * - `biometrics` if the biometric login is switched on
 * - `passkey` if this device has one
 * - `passkey` if passkeys can be used, and no customer is remembered on this device (`isNewcomer`)
 * - undefined, for no icon, in all other cases
 */
export function chooseLoginIcon({ hasBiometrics, hasPasskey, supportsPasskeys }: LoginMethods, isNewcomer: boolean) {
  if (hasBiometrics) return 'biometrics'
  return hasPasskey || (supportsPasskeys && isNewcomer) ? 'passkey' : undefined
}

/**
 * Returns whether the `auto` button opens the login screen from now on, whatever login methods the device offers.
 * `attempts` is the number of presses so far.
 */
export const isPasswordLoginNext = (attempts: number) => attempts >= AUTOMATIC_TRIES
