import { phone } from '@/platform/simulatedPhone'
import * as secrets from '@/platform/secureStore'
import * as texts from '@/platform/storage'
import { makeSecretsUnreadable } from '@/platform/testing/nativeModules'

/** The app starts anew; the phone remembers what it has taken. */
async function start() {
  jest.resetModules()
  jest.doMock('@/platform/secureStore', () => secrets)
  jest.doMock('@/platform/storage', () => texts)
  return (await import('./applicationRecord')).applicationRecord
}

const first = { referenceNumber: 'SW1', customerId: 'A123456-3' }
const next = { referenceNumber: 'SW2', customerId: 'A123456-3' }

test('a record that the phone can no longer read counts as none, and makes way for the next', async () => {
  let record = await start()
  await record.write(first)
  makeSecretsUnreadable()
  // Nobody is to send it twice who has seen it until now.
  expect(await record.read()).toEqual(first)
  record = await start()
  expect([await record.read(), await record.readUnconfirmed()]).toEqual([null, null])
  await record.write(next)
  record = await start()
  expect(await record.read()).toEqual(next)
})

test('on a phone without room an application counts as sent, or as ended, until the app ends or there is room again', async () => {
  const record = await start()
  await record.remove()
  phone.set({ isStorageFull: true })
  await record.write(first)
  expect(await record.read()).toEqual(first)
  await record.merge({ progress: 80 })
  expect(await record.read()).toMatchObject({ progress: 80 })
  phone.set({ isStorageFull: false })
  expect(await record.read()).toMatchObject(first)
  expect(await (await start()).read()).toMatchObject({ ...first, progress: 80 })

  phone.set({ isStorageFull: true })
  const again = await start()
  await again.remove()
  expect(await again.read()).toBeNull()
  phone.set({ isStorageFull: false })
})

test('the record of an earlier version is known, though there is no room to hide it', async () => {
  await (await start()).remove()
  await texts.storage.set('LOAN_APPLICATION_DATA', JSON.stringify(first))
  phone.set({ isStorageFull: true })
  expect(await (await start()).read()).toEqual(first)
  phone.set({ isStorageFull: false })
  const record = await start()
  expect(await record.read()).toEqual(first)
  expect(await texts.storage.get('LOAN_APPLICATION_DATA')).toBeNull()
})
