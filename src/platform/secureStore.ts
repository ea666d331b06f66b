import * as SecureStore from 'expo-secure-store'
import { storage } from './storage'
import { createKeyValueStore } from './keyValueStore'

const INSTALLATION = 'phone.installation'

let installation: string | null = null

/**
 * Returns the options with which secrets are stored, or undefined if this installation has stored none.
 *
 * iOS keeps secrets when the app is deleted. So they are stored under the ID of the installation, which is deleted with
 * the app. A new installation then starts without them, as on Android. Only `set` creates the ID. So with a full
 * storage the app can still find out that there are no secrets.
 */
async function findOptions(): Promise<SecureStore.SecureStoreOptions | undefined> {
  installation ??= await storage.get(INSTALLATION)
  if (!installation) return undefined
  return {
    keychainService: `tallyra.${installation}`,
    keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY,
  }
}

async function makeOptions() {
  await storage.set(INSTALLATION, String(Date.now()))
  return findOptions()
}

// The keychain allows letters, digits and "._-" in names. All other characters are replaced by their code between dots,
// and so is the dot itself.
const toKeychainName = (key: string) => key.replace(/[^\w-]/g, character => `.${character.charCodeAt(0)}.`)

/** Encrypted storage for secrets: passwords, and everything that opens an offer or an account. */
export const secureStore = createKeyValueStore({
  async get(key) {
    const options = await findOptions()
    return options ? SecureStore.getItemAsync(toKeychainName(key), options) : null
  },
  set: async (key, value) =>
    SecureStore.setItemAsync(toKeychainName(key), value, (await findOptions()) ?? (await makeOptions())),
  async remove(key) {
    const options = await findOptions()
    if (options) await SecureStore.deleteItemAsync(toKeychainName(key), options)
  },
})
