import { phone } from './pretendedPhone'
import { inOrder } from './store'

const memory = new Map<string, string>()

// Tests run without a browser.
const texts = (globalThis.localStorage as Storage | undefined) ?? {
  getItem: (key: string) => memory.get(key) ?? null,
  setItem: (key: string, value: string) => void memory.set(key, value),
  removeItem: (key: string) => void memory.delete(key),
  clear: () => memory.clear(),
}
const keys = () => (texts === globalThis.localStorage ? Object.keys(texts) : [...memory.keys()])

export const storage = inOrder({
  get: async key => texts.getItem(key),
  async set(key, value) {
    phone.needRoom()
    texts.setItem(key, value)
  },
  async remove(key) {
    phone.needRoom()
    texts.removeItem(key)
  },
})

export const storedKeys = async (): Promise<readonly string[]> => keys()

export const clearStorage = async () => texts.clear()
