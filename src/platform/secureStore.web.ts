import { withPhoneConditions } from './simulated/slowStorage'
import { openBrowserStore } from './browserStore'
import { createKeyValueStore } from './keyValueStore'

type Secret = { iv: BufferSource; bytes: BufferSource }

const records = openBrowserStore('secrets')

/** Returns the key for the encryption, and creates it the first time. Scripts can use the key, but can't read it. */
async function readKey() {
  const known = await records.get<CryptoKey>('key')
  if (known) return known
  const made = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt'])
  await records.add('key', made)
  // Another tab may have stored its key first.
  return (await records.get<CryptoKey>('key'))!
}

const nameOf = (key: string) => `secret.${key}`

/** Storage for secrets. They are encrypted and stored in the browser's IndexedDB. */
export const secureStore = createKeyValueStore(
  withPhoneConditions({
    async get(key) {
      const secret = await records.get<Secret>(nameOf(key))
      if (!secret) return null
      const bytes = await crypto.subtle.decrypt({ name: 'AES-GCM', iv: secret.iv }, await readKey(), secret.bytes)
      return new TextDecoder().decode(bytes)
    },
    async set(key, value) {
      const iv = crypto.getRandomValues(new Uint8Array(12))
      const bytes = await crypto.subtle.encrypt(
        { name: 'AES-GCM', iv },
        await readKey(),
        new TextEncoder().encode(value),
      )
      await records.put(nameOf(key), { iv, bytes })
    },
    remove: key => records.remove(nameOf(key)),
  }),
)
