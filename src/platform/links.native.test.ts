import { Airbridge } from 'airbridge-react-native-sdk'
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

test('the attribution service tells of a link from before the app was there, and repeats none that has opened it', async () => {
  const tell = jest.spyOn(Airbridge, 'setOnDeeplinkReceived').mockImplementation()
  const startedBy = jest.spyOn(Linking, 'getInitialURL').mockResolvedValue(null)
  const open = jest.spyOn(Linking, 'addEventListener')
  const hear = jest.fn()
  links.onAttributionLink(hear)
  links.onOpen(() => {})
  const resolve = async (link: string) => tell.mock.calls[0]![0](link)

  await resolve('friend')
  startedBy.mockResolvedValue('https://go.tallyra.example/apply')
  await resolve('application')
  startedBy.mockResolvedValue(null)
  open.mock.calls[0]![1]({ url: 'https://go.tallyra.example/offer' })
  await resolve('offer')
  expect(hear.mock.calls).toEqual([['friend']])
})
