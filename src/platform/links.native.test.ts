import { DeviceEventEmitter, Linking, Platform } from 'react-native'
import { links } from './links'
import { phone } from './pretendedPhone'

const isAndroid = Platform.OS === 'android'
const app = { packageName: 'hk.smart', urlScheme: 'smart://' }

test('another app is known by its package on Android, by its scheme on an iPhone', async () => {
  jest.spyOn(Linking, 'canOpenURL').mockImplementation(async url => phone.conditions.installedApps.includes(url))
  phone.set({ installedApps: [app.packageName] })
  expect(await links.isAppInstalled(app)).toBe(isAndroid)
  phone.set({ installedApps: [app.urlScheme] })
  expect(await links.isAppInstalled(app)).toBe(!isAndroid)
})

test("a page's intent opens the app that it names, on Android only", async () => {
  phone.set({ installedApps: [app.packageName] })
  const intentFor = (packageName: string) => `intent://pay#Intent;scheme=smart;package=${packageName};end`
  expect(await links.openIntent(intentFor('hk.missing'))).toBe(false)
  expect(await links.openIntent(intentFor(app.packageName))).toBe(isAndroid)
  expect(phone.opened).toEqual(isAndroid ? ['smart://pay'] : [])
})

test('iAM Smart is heard when it returns, until nobody listens', () => {
  const answer = { businessID: '1', state: 'sign', code: '2' }
  const hear = jest.fn()
  const stop = links.onIamSmartReturn(hear)
  const event = isAndroid ? 'onIamSmartReturn' : 'IAMSmartDeepLinkEvent'
  DeviceEventEmitter.emit(event, answer)
  expect(hear.mock.calls).toEqual([[answer]])
  stop()
  DeviceEventEmitter.emit(event, answer)
  expect(hear).toHaveBeenCalledTimes(1)
})
