import { create, get, isSupported } from 'react-native-passkeys'

/** The lender's request or the phone's response, in the JSON format of WebAuthn. */
export type PasskeyJson = object

/**
 * Creates passkeys and uses them for a login. `create` and `get` return null or reject if the user cancels or the phone
 * fails.
 */
export const passkeys = {
  isSupported: (): boolean => isSupported(),
  create: (options: PasskeyJson): Promise<PasskeyJson | null> => create(options as Parameters<typeof create>[0]),
  get: (options: PasskeyJson): Promise<PasskeyJson | null> => get(options as Parameters<typeof get>[0]),
}
