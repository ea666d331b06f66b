import { create, get, isSupported } from 'react-native-passkeys'

/** What the lender asks for, and what the phone answers: records as WebAuthn writes them in JSON. */
export type PasskeyRecord = object

/** Both operations give nothing or fail when no passkey comes about. */
export const passkeys = {
  isSupported: (): boolean => isSupported(),
  create: (options: PasskeyRecord): Promise<PasskeyRecord | null> => create(options as Parameters<typeof create>[0]),
  get: (options: PasskeyRecord): Promise<PasskeyRecord | null> => get(options as Parameters<typeof get>[0]),
}
