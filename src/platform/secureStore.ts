import * as SecureStore from 'expo-secure-store'
import { inOrder } from './store'

const options: SecureStore.SecureStoreOptions = {
  keychainService: 'tallyra',
  keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY,
}

// The keychain takes letters, digits and "._-" only: any other character is written as its code.
const nameOf = (key: string) => key.replace(/[^\w-]/g, character => `.${character.charCodeAt(0)}.`)

/** Secrets, and whatever opens an offer or an account. */
export const secureStore = inOrder({
  get: key => SecureStore.getItemAsync(nameOf(key), options),
  set: (key, value) => SecureStore.setItemAsync(nameOf(key), value, options),
  remove: key => SecureStore.deleteItemAsync(nameOf(key), options),
})
