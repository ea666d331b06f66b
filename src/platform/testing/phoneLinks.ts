import { DeviceEventEmitter, Linking, Platform } from 'react-native'
import { comeBack, leaveApp } from './phoneInFront'

// Links that other apps hand to this one.

jest
  .mocked(Linking.addEventListener)
  .mockImplementation((event, listener) => DeviceEventEmitter.addListener(event, listener))

/** Somebody taps a link in a message. The app hears of it while it is still on its way to the front. */
export async function tapLink(url: string) {
  await leaveApp()
  // Android takes the newest for the one that started the app.
  if (Platform.OS === 'android') jest.mocked(Linking.getInitialURL).mockResolvedValue(url)
  DeviceEventEmitter.emit('url', { url })
  await comeBack({ hasSlept: false })
}
