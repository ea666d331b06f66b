import AsyncStorage from '@react-native-async-storage/async-storage'
import { inOrder } from './store'

/** What may be read by anybody who holds the phone. Secrets go to the secure store. */
export const storage = inOrder({
  get: key => AsyncStorage.getItem(key),
  set: (key, value) => AsyncStorage.setItem(key, value),
  remove: key => AsyncStorage.removeItem(key),
})

export const storedKeys = () => storage.inTurn(() => AsyncStorage.getAllKeys())

export const clearStorage = () => storage.inTurn(() => AsyncStorage.clear())
