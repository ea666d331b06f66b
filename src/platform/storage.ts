import AsyncStorage from '@react-native-async-storage/async-storage'
import { inOrder } from './store'

/** Storage for everything that isn't secret. It isn't encrypted. Secrets belong in `secureStore`. */
export const storage = inOrder({
  get: key => AsyncStorage.getItem(key),
  set: (key, value) => AsyncStorage.setItem(key, value),
  remove: key => AsyncStorage.removeItem(key),
})

/** Returns the keys of everything in `storage`. */
export const storedKeys = () => storage.inTurn(() => AsyncStorage.getAllKeys())

/** Deletes everything in `storage`. Secrets in `secureStore` stay. */
export const clearStorage = () => storage.inTurn(() => AsyncStorage.clear())
