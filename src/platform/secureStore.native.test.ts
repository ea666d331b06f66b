import * as Keychain from 'expo-secure-store'
import { phone } from './pretendedPhone'
import * as ownFolder from './storage'

/** The app starts anew; the phone remembers what it was given. */
async function start() {
  jest.resetModules()
  jest.doMock('expo-secure-store', () => Keychain)
  jest.doMock('./storage', () => ownFolder)
  return (await import('./secureStore')).secureStore
}

test('who installs the app anew begins without the secrets of before', async () => {
  await (await start()).set('password', 'Pa55')
  expect(await (await start()).get('password')).toBe('Pa55')

  // With the app goes what lies in its own folder.
  await ownFolder.clearStorage()
  expect(await (await start()).get('password')).toBeNull()
})

test('a phone without room still tells that it keeps nothing, and keeps secrets once there is room', async () => {
  await ownFolder.clearStorage()
  phone.set({ isFull: true })
  const secureStore = await start()
  expect(await secureStore.get('password')).toBeNull()
  await secureStore.remove('password')
  await expect(secureStore.set('password', 'Pa55')).rejects.toThrow()
  phone.set({ isFull: false })
  await secureStore.set('password', 'Pa55')
  expect(await (await start()).get('password')).toBe('Pa55')
})
