import * as Keychain from 'expo-secure-store'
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
