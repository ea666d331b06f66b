import { passkeys } from '@/platform/passkeys'
import { isPasskeyAllowed } from './passkeySlice'

export const isSupportedPasskey = (isRemoteEnabled: boolean, isLocalEnabled: boolean) =>
  isRemoteEnabled && isLocalEnabled && passkeys.isSupported()

/** Returns whether the phone supports passkeys, and the lender and the last login allow them. */
export const isPasskeySupported = (state: Parameters<typeof isPasskeyAllowed>[0]) =>
  isPasskeyAllowed(state) && passkeys.isSupported()
