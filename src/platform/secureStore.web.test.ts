import { openRecords } from './records'
import { secureStore } from './secureStore'

test('nobody else can read a secret, and no script can take the key along', async () => {
  await secureStore.set('password', 'Pa55-密碼')
  const records = openRecords('secrets')
  const { bytes } = (await records.get<{ bytes: ArrayBuffer }>('secret.password'))!
  expect(Buffer.from(bytes).toString()).not.toContain('Pa55')
  expect((await records.get<CryptoKey>('key'))!.extractable).toBe(false)
})
