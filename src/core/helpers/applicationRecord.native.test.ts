import { phone } from '@/platform/simulatedPhone'
import * as secrets from '@/platform/secureStore'
import * as texts from '@/platform/storage'
import { makeSecretsUnreadable } from '@/platform/testing/nativeModules'

/** Starts the app again: the memory is empty, but the phone's storage stays. */
async function start() {
  jest.resetModules()
  jest.doMock('@/platform/secureStore', () => secrets)
  jest.doMock('@/platform/storage', () => texts)
  return (await import('./applicationRecord')).applicationRecord
}

const first = { referenceNumber: 'SW1', customerId: 'A123456-3' }
const next = { referenceNumber: 'SW2', customerId: 'A123456-3' }

test('ignores a record that the phone can no longer read, and replaces it by the next', async () => {
  let record = await start()
  await record.write(first)
  makeSecretsUnreadable()
  // The app has read the record before, so it keeps it in memory. The customer must not send the application twice.
  expect(await record.read()).toEqual(first)
  record = await start()
  expect([await record.read(), await record.readUnconfirmed()]).toEqual([null, null])
  await record.write(next)
  record = await start()
  expect(await record.read()).toEqual(next)
})

test('keeps changes in memory while the storage is full, and stores them once there is space', async () => {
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

test('reads the record of an earlier version even if the storage is too full to move it', async () => {
  await (await start()).remove()
  await texts.storage.set('LOAN_APPLICATION_DATA', JSON.stringify(first))
  phone.set({ isStorageFull: true })
  expect(await (await start()).read()).toEqual(first)
  phone.set({ isStorageFull: false })
  const record = await start()
  expect(await record.read()).toEqual(first)
  expect(await texts.storage.get('LOAN_APPLICATION_DATA')).toBeNull()
})
