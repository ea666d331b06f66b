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

describe('a link is followed once, by the app or where the attribution service says that it leads:', () => {
  const SHORT = 'https://go.tallyra.example/friend'
  const LONG = 'https://go.tallyra.example/@tallyra/sms?deeplink_url=tallyra%3A%2F%2Fswift-apply&campaign=1'
  const [CODE, OFFER] = ['tallyra://mgm/x/ABC-1', 'tallyra://loan-offer/SW1/nonce']

  beforeEach(() => void jest.useFakeTimers())
  afterEach(() => void jest.useRealTimers())

  /** What happens at once: a link opens the app, and the service says where it, or an earlier one, leads. */
  type Moment = { opens?: string; leadsTo?: string; after?: number }
  const [short, long]: Moment[] = [SHORT, LONG].map(opens => ({ opens, leadsTo: CODE }))
  test.each<[string, Moment[], string[]]>([
    ['from before the app was there', [{}, { leadsTo: CODE }, { leadsTo: CODE }], [CODE]],
    ...[
      SHORT,
      'https://go.tallyra.example/@tallyra/fallback/mgm+x+ABC-1',
      'https://www.tallyra.example/mgm/x/ABC-1',
      CODE,
    ].flatMap((link): [string, Moment[], string[]][] => [
      [`${link} at the start`, [{ opens: link, leadsTo: CODE }, { leadsTo: CODE }], [link]],
      [`${link} later`, [{}, { opens: link, leadsTo: CODE }, { leadsTo: CODE }], [link]],
    ]),
    ['one that only the service can read, at the start', [long!], [CODE]],
    ['the same, looked up for long', [{ opens: LONG }, { leadsTo: CODE }, { leadsTo: CODE }], [CODE]],
    ['the same later', [{}, long!, { leadsTo: CODE }], [CODE]],
    ['the same twice', [long!, long!], [CODE, CODE]],
    ['the same after another', [short!, { opens: LONG, leadsTo: OFFER }], [SHORT, OFFER]],
    ['the same, and the service says nothing', [{ opens: LONG }, { after: 10_000 }, { leadsTo: CODE }], [LONG]],
    ['that later', [{}, { opens: LONG }, { after: 10_000, leadsTo: CODE }], [LONG]],
    [
      'two of them, each looked up for long',
      [{ opens: LONG }, { opens: `${LONG}2` }, { leadsTo: CODE }, { leadsTo: OFFER }],
      [CODE, OFFER],
    ],
    ['another before it is looked up', [{ opens: LONG }, { opens: SHORT }, { leadsTo: OFFER }], [SHORT]],
  ])('%s', async (_name, [start, ...moments], followed) => {
    const tell = jest.spyOn(Airbridge, 'setOnDeeplinkReceived').mockImplementation()
    const listen = jest.spyOn(Linking, 'addEventListener').mockClear()
    const initial = jest.spyOn(Linking, 'getInitialURL').mockResolvedValue(start?.opens ?? null)
    const heard: string[] = []
    const hear = (link: string | null) => void (link && heard.push(link))
    const answer = ({ leadsTo }: Moment) => leadsTo && tell.mock.lastCall![0](leadsTo)
    links.onAttributionLink(hear)
    links.onOpen(hear)
    await answer(start!)
    hear(await links.initial())

    for (const moment of moments) {
      jest.advanceTimersByTime(moment.after ?? 0)
      // An iPhone shows the link to the service first. Android keeps the newest as the one that started the app.
      const told = !isAndroid && answer(moment)
      if (moment.opens) {
        if (isAndroid) initial.mockResolvedValue(moment.opens)
        for (const [, open] of listen.mock.calls) open({ url: moment.opens })
      }
      await (isAndroid ? answer(moment) : told)
    }
    expect(heard).toEqual(followed)
  })
})
