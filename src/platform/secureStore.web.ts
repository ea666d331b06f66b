import { onPhone } from './pretended/memory'
import { openRecords } from './records'
import { inOrder } from './store'

type Secret = { iv: BufferSource; bytes: BufferSource }

const records = openRecords('secrets')

/** The key never leaves the browser: scripts can use it, not read it. */
async function readKey() {
  const known = await records.get<CryptoKey>('key')
  if (known) return known
  const made = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt'])
  await records.add('key', made)
  // Another tab may have been quicker.
  return (await records.get<CryptoKey>('key'))!
}

const nameOf = (key: string) => `secret.${key}`

export const secureStore = inOrder(
  onPhone({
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
