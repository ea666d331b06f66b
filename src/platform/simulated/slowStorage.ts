import { phone } from '../simulatedPhone'
import type { StorageBackend } from '../keyValueStore'

/**
 * Returns a storage that is as slow as the simulated phone's, and rejects changes while the phone's storage is full.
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
