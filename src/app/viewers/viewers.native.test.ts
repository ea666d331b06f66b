import { press, getViewsOnAllSurfaces } from '@/platform/testing/touchInput'
import { getFrameOnScreen } from '@/platform/testing/layout'
import { getFocusedElement } from '@/platform/testing/screenReader'
import { advanceTime } from '@/platform/testing/timeAndAnimations'
import {
  callDomComponentProp,
  endWebPageProcess,
  askAppAboutLink,
  followPageLink,
  followAnchorLink,
  followUnsupportedLink,
  getWebPage,
  changeAddressByScript,
} from '@/platform/testing/webViews'
import { Platform } from 'react-native'
import { getCurrentRouteName, goBack, navigate } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { settings } from '@/platform/settings'
import { stopApp, startApp, waitForScreen } from '../testing/startApp'

const MESSAGE = '5f0c1d2e-8a41-4b6f-9c3d-2e7a1b4c5d6e'

beforeAll(async () => {
  const { lender } = await startApp()
  lender.notifications.find(({ id }) => id === MESSAGE)!.titleInAppTc = ''
  await waitForScreen('HomeScreen')
})
afterAll(stopApp)

const dots = () =>
  getViewsOnAllSurfaces().findLast(({ props }) => [props?.role, props?.accessibilityRole].includes('progressbar'))
const count = (element: string) => getWebPage().elements.filter(name => name === element).length

test('removes parts of a page of the lender once, and keeps the page visible whatever happens to it', async () => {
  navigate(ROUTES.WebView, { url: `${settings.websiteHost}/en/loans` })
  await advanceTime(100)
  expect(dots()).toBeDefined()
  while (dots()) await advanceTime(10)
  const isWhole = () => [dots() === undefined, count('header'), count('section')]
  const WHOLE = [true, 0, 3]
  expect(isWhole()).toEqual(WHOLE)

  for (const place of ['offers', 'rates']) followAnchorLink(place)
  await advanceTime(1000)
  expect(isWhole()).toEqual(WHOLE)
  for (const isLoading of [false, true]) {
    changeAddressByScript(`${settings.websiteHost}/en/loans/personal`, isLoading)
    await advanceTime(1000)
    expect(isWhole()).toEqual(WHOLE)
  }

  followPageLink(`${settings.websiteHost}/en/cards`)
  await advanceTime(100)
  // Android reports the start only when the first part of the next page is there.
  expect(dots() !== undefined).toBe(Platform.OS === 'ios')
  await advanceTime(1000)
  expect(isWhole()).toEqual(WHOLE)

  for (const isFile of [false, true]) {
    followUnsupportedLink(isFile)
    await advanceTime(1000)
    expect(isWhole()).toEqual(WHOLE)
  }

  endWebPageProcess()
  await advanceTime(1000)
  expect(isWhole()).toEqual(WHOLE)
  // A page that is lost again at once isn't loaded a third time.
  endWebPageProcess()
  await press('請再試一次')
  expect(isWhole()).toEqual(WHOLE)
  await press('關閉')
})

const PAGE = 'https://www.tallyra.example/en/loans'

test.each([
  ['to an unencrypted page', 'http://partner.example', '', 'HomeScreen'],
  ['to a page that redirects', PAGE, 'http://partner.example/', 'HomeScreen'],
  ['to a person', 'whatsapp://send?phone=85210000001', '', 'HomeScreen'],
  ['in a page that is still loading', PAGE, 'http://partner.example/', 'WebView'],
])('shows no empty page after a link %s has opened outside the app', async (_, url, next, place) => {
  const { host, websiteHost } = settings
  Object.assign(settings, { host: 'https://gateway.example', websiteHost: 'https://www.tallyra.example' })
  navigate(ROUTES.WebView, { url })
  await advanceTime(100)
  while (place === 'WebView' && !getWebPage().elements.length) await advanceTime(10)
  if (next) askAppAboutLink(next)
  Object.assign(settings, { host, websiteHost })
  await advanceTime(1000)
  expect(getCurrentRouteName()).toBe(place)
})

test.each([
  ['a document', '文件', () => navigate(ROUTES.PdfViewer, { media: 'JVBERi0=', isRawPdf: true })],
  ['a web page', '網頁', () => navigate(ROUTES.WebView, { url: `${settings.websiteHost}/en/loans` })],
  ['a message', /^20\d\d-/, () => navigate(ROUTES.NotificationView, { id: MESSAGE })],
])('a screen reader begins with something to read when %s without a title opens', async (_, words, open) => {
  open()
  await advanceTime(3000)
  expect(getFocusedElement()?.label).toMatch(words)
  goBack()
  await advanceTime(1000)
})

test('shows the loading indicator in the middle of a document', async () => {
  navigate(ROUTES.PdfViewer, { media: 'JVBERi0=', isRawPdf: true })
  await advanceTime(1000)
  const page = getViewsOnAllSurfaces().find(({ tag }) => tag === getWebPage().tag)!
  expect(getFrameOnScreen(dots()!)).toEqual(getFrameOnScreen(page))
  callDomComponentProp('onShown')
  await advanceTime(100)
  expect(dots()).toBeUndefined()
})
