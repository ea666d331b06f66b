import * as SecureStore from 'expo-secure-store'
import { storage } from './storage'
import { inOrder } from './store'

const INSTALLATION = 'phone.installation'

let installation: string | null = null

/**
 * iOS keeps secrets when the app is deleted. Whoever installs it anew begins without them, as on Android: they lie under a
 * name that goes with the app. Only what is kept needs it, so a phone without room for a name still knows that it keeps nothing.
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

// The keychain takes letters, digits and "._-" only: any other character is written as its code.
const nameOf = (key: string) => key.replace(/[^\w-]/g, character => `.${character.charCodeAt(0)}.`)

/** Secrets, and whatever opens an offer or an account. */
export const secureStore = inOrder({
  async get(key) {
    const options = await findOptions()
    return options ? SecureStore.getItemAsync(nameOf(key), options) : null
  },
  set: async (key, value) =>
    SecureStore.setItemAsync(nameOf(key), value, (await findOptions()) ?? (await makeOptions())),
  async remove(key) {
    const options = await findOptions()
    if (options) await SecureStore.deleteItemAsync(nameOf(key), options)
  },
})
