import { phone } from '../simulatedPhone'
import type { StorageBackend } from '../keyValueStore'

/**
 * Wraps a storage so that it follows `phone.conditions`. Each access takes `memoryDelay` milliseconds. Changes are
 * rejected while `isStorageFull` is true.
 */
export const withPhoneConditions = (backend: StorageBackend): StorageBackend => ({
  async get(key) {
    await phone.delayStorageAccess()
    return backend.get(key)
  },
  async set(key, value) {
    await phone.delayStorageAccess()
    phone.failIfStorageFull()
    return backend.set(key, value)
  },
  async remove(key) {
    await phone.delayStorageAccess()
    phone.failIfStorageFull()
    return backend.remove(key)
  },
})
