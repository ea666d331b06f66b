import { passkeys } from '@/platform/passkeys'
import { isPasskeyAllowed } from './passkeySlice'

/**
 * Returns whether passkeys can be used: the phone supports them, the lender accepts them (`isRemoteEnabled`) and the
 * login allows them (`isLocalEnabled`). `isPasskeySupported` reads both from the store.
 */
export const isSupportedPasskey = (isRemoteEnabled: boolean, isLocalEnabled: boolean) =>
  isRemoteEnabled && isLocalEnabled && passkeys.isSupported()

/** Returns whether passkeys can be used: the phone supports them, and the lender and the last login allow them. */
export const isPasskeySupported = (state: Parameters<typeof isPasskeyAllowed>[0]) =>
  isPasskeyAllowed(state) && passkeys.isSupported()
