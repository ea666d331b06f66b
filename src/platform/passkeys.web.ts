import type { passkeys as phonePasskeys } from './passkeys'

/** Uses the browser's own passkeys. They belong to the domain of the page. */
export const passkeys: typeof phonePasskeys = {
  isSupported: () => typeof globalThis.PublicKeyCredential?.parseCreationOptionsFromJSON === 'function',
  async create(options) {
    const publicKey = PublicKeyCredential.parseCreationOptionsFromJSON(
      options as PublicKeyCredentialCreationOptionsJSON,
    )
    return toRecord(await navigator.credentials.create({ publicKey }))
  },
  async get(options) {
    const publicKey = PublicKeyCredential.parseRequestOptionsFromJSON(options as PublicKeyCredentialRequestOptionsJSON)
    return toRecord(await navigator.credentials.get({ publicKey }))
  },
}

const toRecord = (credential: Credential | null) => credential && (credential as PublicKeyCredential).toJSON()
