import { secureStore } from './secureStore'

const keyOf = (service = 'default') => `credentials.${service}`

/** Stores a user name and its password in the secure store. There is one pair for each `service`. */
export const credentials = {
  /** Returns null if nothing is stored for this service. */
  async get(service?: string): Promise<{ username: string; password: string } | null> {
    const text = await secureStore.get(keyOf(service))
    return text ? JSON.parse(text) : null
  },
  set: (username: string, password: string, service?: string) =>
    secureStore.set(keyOf(service), JSON.stringify({ username, password })),
  remove: (service?: string) => secureStore.remove(keyOf(service)),
}
