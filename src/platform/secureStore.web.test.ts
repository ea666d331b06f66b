import { openBrowserStore } from './browserStore'
import { secureStore } from './secureStore'

test('stores secrets encrypted, with a key that no script can read', async () => {
  await secureStore.set('password', 'Pa55-密碼')
  const records = openBrowserStore('secrets')
  const { bytes } = (await records.get<{ bytes: ArrayBuffer }>('secret.password'))!
  expect(Buffer.from(bytes).toString()).not.toContain('Pa55')
  expect((await records.get<CryptoKey>('key'))!.extractable).toBe(false)
})
