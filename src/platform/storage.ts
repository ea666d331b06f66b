import AsyncStorage from '@react-native-async-storage/async-storage'
import { createKeyValueStore } from './keyValueStore'

/** Storage for everything that isn't secret. It isn't encrypted. Secrets belong in `secureStore`. */
export const storage = createKeyValueStore({
  get: key => AsyncStorage.getItem(key),
  set: (key, value) => AsyncStorage.setItem(key, value),
  remove: key => AsyncStorage.removeItem(key),
})

/** Returns the keys of everything in `storage`. */
export const getStoredKeys = () => storage.enqueue(() => AsyncStorage.getAllKeys())

/** Deletes everything in `storage`. Secrets in `secureStore` stay. */
export const clearStorage = () => storage.enqueue(() => AsyncStorage.clear())
