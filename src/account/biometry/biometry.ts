import { call, put } from 'typed-redux-saga'
import { setBiometryActive } from '@/core/appSlice'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { STORAGES } from '@/core/tables/storageKeys'
import { biometrics } from '@/platform/biometrics'
import { credentials } from '@/platform/credentials'
import { storage } from '@/platform/storage'

export const raise = (flag: string) => storage.set(flag, 'TRUE')
export const isRaised = async (flag: string) => (await storage.get(flag)) === 'TRUE'
export async function lower(...flags: string[]) {
  for (const flag of flags) await storage.remove(flag)
}

/** Stands for the password after a login with a passkey. */
export const NO_PASSWORD = 'N/A'

/** A fingerprint repeats the last login. One that was made with a passkey has nothing to repeat. */
export const isLastLoginByPasskey = async () => (await credentials.get())?.password === NO_PASSWORD

export function* handleBiometryDeactivation() {
  yield* put(setBiometryActive(false))
  yield* call(lower, STORAGES.BIOMETRIC_LOGIN, STORAGES.RESET_BIOMETRY)
  // A key that the phone won't let go of opens nothing by itself, so it stops nobody here.
  yield* call(() => biometrics.removeKey().catch(captureErrorWithExtraData))
}

/** Whoever uses this device next finds neither a fingerprint that opens the account, nor a question about one. */
export function* forgetBiometricLogin() {
  yield* handleBiometryDeactivation()
  yield* call(
    lower,
    STORAGES.PROMPT_REENABLE_BIOMETRY,
    STORAGES.PROMPT_DEACTIVATE_BIOMETRY_AFTER_LOGIN,
    STORAGES.PROMPT_BIOMETRY_AFTER_LOGIN,
  )
}

/**
 * Keeps a login for the next time. A fingerprint that was to open somebody else's account must not open this one, so
 * whoever comes in by another name, or without a password, begins without it.
 */
export function* keepLogin(username: string, password: string) {
  const last = yield* call(credentials.get)
  if (last && (last.username !== username || password === NO_PASSWORD)) yield* forgetBiometricLogin()
  yield* call(credentials.set, username, password)
}
