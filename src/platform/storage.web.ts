import { withPhoneConditions } from './simulated/slowStorage'
import { createKeyValueStore } from './keyValueStore'

const memory = new Map<string, string>()

// Unit tests run without a browser.
const texts = (globalThis.localStorage as Storage | undefined) ?? {
  getItem: (key: string) => memory.get(key) ?? null,
  setItem: (key: string, value: string) => void memory.set(key, value),
  removeItem: (key: string) => void memory.delete(key),
  clear: () => memory.clear(),
}
const keys = () => (texts === globalThis.localStorage ? Object.keys(texts) : [...memory.keys()])

export const storage = createKeyValueStore(
  withPhoneConditions({
    get: async key => texts.getItem(key),
    set: async (key, value) => texts.setItem(key, value),
    remove: async key => texts.removeItem(key),
  }),
)

/** Resolves to the keys of everything in `storage`. */
export const getStoredKeys = () => storage.enqueue(async (): Promise<readonly string[]> => keys())

/** Deletes everything in `storage`. Secrets in `secureStore` stay. */
export const clearStorage = () => storage.enqueue(async () => texts.clear())
