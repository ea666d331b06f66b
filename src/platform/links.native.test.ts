import { Airbridge } from 'airbridge-react-native-sdk'
import { DeviceEventEmitter, Linking, Platform } from 'react-native'
import { links } from './links'
import { phone } from './simulatedPhone'

const isAndroid = Platform.OS === 'android'
const app = { packageName: 'hk.smart', urlScheme: 'smart://' }

test('finds another app by its package name on Android, and by its URL scheme on iOS', async () => {
  jest.spyOn(Linking, 'canOpenURL').mockImplementation(async url => phone.conditions.installedApps.includes(url))
  phone.set({ installedApps: [app.packageName] })
  expect(await links.isAppInstalled(app)).toBe(isAndroid)
  phone.set({ installedApps: [app.urlScheme] })
  expect(await links.isAppInstalled(app)).toBe(!isAndroid)
})

test('opens the app that an intent link names, on Android only', async () => {
  phone.set({ installedApps: [app.packageName] })
  const intentFor = (packageName: string) => `intent://pay#Intent;scheme=smart;package=${packageName};end`
  expect(await links.openIntent(intentFor('hk.missing'))).toBe(false)
  expect(await links.openIntent(intentFor(app.packageName))).toBe(isAndroid)
  expect(phone.opened).toEqual(isAndroid ? ['smart://pay'] : [])
})

test('reports the answer of iAM Smart until the listener is removed', () => {
  const answer = { businessID: '1', state: 'sign', code: '2' }
  const listener = jest.fn()
  const stop = links.onIamSmartReturn(listener)
  const event = isAndroid ? 'onIamSmartReturn' : 'IAMSmartDeepLinkEvent'
  DeviceEventEmitter.emit(event, answer)
  expect(listener.mock.calls).toEqual([[answer]])
  stop()
  DeviceEventEmitter.emit(event, answer)
  expect(listener).toHaveBeenCalledTimes(1)
})

describe('each link is reported once, by the app or with its target by the attribution service:', () => {
  const SHORT = 'https://go.tallyra.example/friend'
  const LONG = 'https://go.tallyra.example/@tallyra/sms?deeplink_url=tallyra%3A%2F%2Fswift-apply&campaign=1'
  const [CODE, OFFER] = ['tallyra://mgm/x/ABC-1', 'tallyra://loan-offer/SW1/nonce']

  beforeEach(() => void jest.useFakeTimers())
  afterEach(() => void jest.useRealTimers())

  /**
   * A step of the test. After `after` milliseconds the link `opens` opens the app, and the service reports `leadsTo` as
   * the target of a link.
   */
  type Moment = { opens?: string; leadsTo?: string; after?: number }
  const [short, long]: Moment[] = [SHORT, LONG].map(opens => ({ opens, leadsTo: CODE }))
  test.each<[string, Moment[], string[]]>([
    ['a link from before the installation', [{}, { leadsTo: CODE }, { leadsTo: CODE }], [CODE]],
    ...[
      SHORT,
      'https://go.tallyra.example/@tallyra/fallback/mgm+x+ABC-1',
      'https://www.tallyra.example/mgm/x/ABC-1',
      CODE,
    ].flatMap((link): [string, Moment[], string[]][] => [
      [`${link} at the start`, [{ opens: link, leadsTo: CODE }, { leadsTo: CODE }], [link]],
      [`${link} while the app runs`, [{}, { opens: link, leadsTo: CODE }, { leadsTo: CODE }], [link]],
    ]),
    ['a link that only the service can resolve, at the start', [long!], [CODE]],
    ['the same link at the start, resolved late', [{ opens: LONG }, { leadsTo: CODE }, { leadsTo: CODE }], [CODE]],
    ['the same link while the app runs', [{}, long!, { leadsTo: CODE }], [CODE]],
    ['the same link twice', [long!, long!], [CODE, CODE]],
    ['the same link after another one', [short!, { opens: LONG, leadsTo: OFFER }], [SHORT, OFFER]],
    ['the same link at the start, never resolved', [{ opens: LONG }, { after: 10_000 }, { leadsTo: CODE }], [LONG]],
    [
      'the same link while the app runs, resolved too late',
      [{}, { opens: LONG }, { after: 10_000, leadsTo: CODE }],
      [LONG],
    ],
    [
      'two links that only the service can resolve, both resolved late',
      [{ opens: LONG }, { opens: `${LONG}2` }, { leadsTo: CODE }, { leadsTo: OFFER }],
      [CODE, OFFER],
    ],
    ['a second link before the first is resolved', [{ opens: LONG }, { opens: SHORT }, { leadsTo: OFFER }], [SHORT]],
  ])('%s', async (_name, [start, ...moments], followed) => {
    const tell = jest.spyOn(Airbridge, 'setOnDeeplinkReceived').mockImplementation()
    const listen = jest.spyOn(Linking, 'addEventListener').mockClear()
    const initial = jest.spyOn(Linking, 'getInitialURL').mockResolvedValue(start?.opens ?? null)
    const reported: string[] = []
    const record = (link: string | null) => void (link && reported.push(link))
    const answer = ({ leadsTo }: Moment) => leadsTo && tell.mock.lastCall![0](leadsTo)
    links.onAttributionLink(record)
    links.onLink(record)
    await answer(start!)
    record(await links.getInitialLink())

    for (const moment of moments) {
      jest.advanceTimersByTime(moment.after ?? 0)
      // iOS shows the link to the service first. Android returns the newest link as the one that started the app.
      const told = !isAndroid && answer(moment)
      if (moment.opens) {
        if (isAndroid) initial.mockResolvedValue(moment.opens)
        for (const [, open] of listen.mock.calls) open({ url: moment.opens })
      }
      await (isAndroid ? answer(moment) : told)
    }
    expect(reported).toEqual(followed)
  })
})
