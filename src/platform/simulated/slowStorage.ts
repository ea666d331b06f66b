import { phone } from '../pretendedPhone'
import type { Memory } from '../store'

/**
 * Returns a storage that is as slow as the simulated phone's, and rejects changes while the phone's storage is full.
 */
export const withPhoneConditions = (backend: Memory): Memory => ({
  async get(key) {
    await phone.takeTime()
    return backend.get(key)
  },
  async set(key, value) {
    await phone.takeTime()
    phone.needRoom()
    return backend.set(key, value)
  },
  async remove(key) {
    await phone.takeTime()
    phone.needRoom()
    return backend.remove(key)
  },
})
