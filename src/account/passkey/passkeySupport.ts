import { passkeys } from '@/platform/passkeys'
import { isPasskeyAllowed } from './passkeySlice'

export const isSupportedPasskey = (isRemoteEnabled: boolean, isLocalEnabled: boolean) =>
  isRemoteEnabled && isLocalEnabled && passkeys.isSupported()

/** Whether this phone, the lender and the last login let a customer use a passkey. */
export const isPasskeySupported = (state: Parameters<typeof isPasskeyAllowed>[0]) =>
  isPasskeyAllowed(state) && passkeys.isSupported()
