import { phone } from '../pretendedPhone'
import type { Memory } from '../store'

/** Keeps things as the pretended phone does: in its own time, and only while there is room. */
export const onPhone = (memory: Memory): Memory => ({
  async get(key) {
    await phone.takeTime()
    return memory.get(key)
  },
  async set(key, value) {
    await phone.takeTime()
    phone.needRoom()
    return memory.set(key, value)
  },
  async remove(key) {
    await phone.takeTime()
    phone.needRoom()
    return memory.remove(key)
  },
})
