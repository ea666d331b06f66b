import { DeviceEventEmitter, Linking, Platform } from 'react-native'
import { returnToApp, leaveApp } from './appState'

// Simulates links that other apps open in this one.

jest
  .mocked(Linking.addEventListener)
  .mockImplementation((event, listener) => DeviceEventEmitter.addListener(event, listener))

/**
 * Leaves the app, and returns to it by a link in another app, for example in a chat message. The app gets the link just
 * before it knows that it is in the foreground. Doesn't wait for the screen that the link opens.
 */
export async function openLinkFromOtherApp(url: string) {
  await leaveApp()
  // Android also returns the newest link as the one that started the app.
  if (Platform.OS === 'android') jest.mocked(Linking.getInitialURL).mockResolvedValue(url)
  DeviceEventEmitter.emit('url', { url })
  await returnToApp({ hasSlept: false })
}
