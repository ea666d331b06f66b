import * as Keychain from 'expo-secure-store'
import { phone } from './simulatedPhone'
import * as storageModule from './storage'

/** Starts the app again. What the phone has stored stays. */
async function start() {
  jest.resetModules()
  jest.doMock('expo-secure-store', () => Keychain)
  jest.doMock('./storage', () => storageModule)
  return (await import('./secureStore')).secureStore
}

test('a new installation starts without the old secrets', async () => {
  await (await start()).set('password', 'Pa55')
  expect(await (await start()).get('password')).toBe('Pa55')

  // The system deletes this storage together with the app.
  await storageModule.clearStorage()
  expect(await (await start()).get('password')).toBeNull()
})

test('with a full storage there are no secrets and no errors on reading, and later secrets can be stored again', async () => {
  await storageModule.clearStorage()
  phone.set({ isStorageFull: true })
  const secureStore = await start()
  expect(await secureStore.get('password')).toBeNull()
  await secureStore.remove('password')
  await expect(secureStore.set('password', 'Pa55')).rejects.toThrow()
  phone.set({ isStorageFull: false })
  await secureStore.set('password', 'Pa55')
  expect(await (await start()).get('password')).toBe('Pa55')
})
