import * as SecureStore from 'expo-secure-store'
import { storage } from './storage'
import { inOrder } from './store'

const INSTALLATION = 'phone.installation'

/** iOS keeps secrets when the app is deleted. Whoever installs it anew begins without them, as on Android. */
async function readInstallation() {
  const known = await storage.get(INSTALLATION)
  if (known) return known
  const made = String(Date.now())
  await storage.set(INSTALLATION, made)
  return made
}

let installation: Promise<string> | undefined

async function readOptions(): Promise<SecureStore.SecureStoreOptions> {
  installation ??= readInstallation()
  installation.catch(() => (installation = undefined))
  return {
    keychainService: `tallyra.${await installation}`,
    keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY,
  }
}

// The keychain takes letters, digits and "._-" only: any other character is written as its code.
const nameOf = (key: string) => key.replace(/[^\w-]/g, character => `.${character.charCodeAt(0)}.`)

/** Secrets, and whatever opens an offer or an account. */
export const secureStore = inOrder({
  get: async key => SecureStore.getItemAsync(nameOf(key), await readOptions()),
  set: async (key, value) => SecureStore.setItemAsync(nameOf(key), value, await readOptions()),
  remove: async key => SecureStore.deleteItemAsync(nameOf(key), await readOptions()),
})
