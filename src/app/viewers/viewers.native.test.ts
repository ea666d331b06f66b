import { press, views } from '@/platform/testing/phoneHand'
import { placeOf } from '@/platform/testing/phoneLayout'
import { pass } from '@/platform/testing/phoneMotion'
import {
  callFromPage,
  endPage,
  followInPage,
  goInPage,
  jumpInPage,
  leaveInPage,
  pageInFront,
  renamePage,
} from '@/platform/testing/phonePages'
import { Platform } from 'react-native'
import { getCurrentRouteName, navigate } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { settings } from '@/platform/settings'
import { closeApp, openApp, reachPage } from '../testing/wholeApp'

beforeAll(async () => {
  await openApp()
  await reachPage('HomeScreen')
})
afterAll(closeApp)

const dots = () => views().findLast(({ props }) => [props?.role, props?.accessibilityRole].includes('progressbar'))
const count = (element: string) => pageInFront().elements.filter(name => name === element).length

test('removes parts of a page of the lender once, and keeps the page visible whatever happens to it', async () => {
  navigate(ROUTES.WebView, { url: `${settings.websiteHost}/en/loans` })
  await pass(100)
  expect(dots()).toBeDefined()
  while (dots()) await pass(10)
  const isWhole = () => [dots() === undefined, count('header'), count('section')]
  const WHOLE = [true, 0, 3]
  expect(isWhole()).toEqual(WHOLE)

  for (const place of ['offers', 'rates']) jumpInPage(place)
  await pass(1000)
  expect(isWhole()).toEqual(WHOLE)
  for (const isLoading of [false, true]) {
    renamePage(`${settings.websiteHost}/en/loans/personal`, isLoading)
    await pass(1000)
    expect(isWhole()).toEqual(WHOLE)
  }

  goInPage(`${settings.websiteHost}/en/cards`)
  await pass(100)
  // Android reports the start only when the first part of the next page is there.
  expect(dots() !== undefined).toBe(Platform.OS === 'ios')
  await pass(1000)
  expect(isWhole()).toEqual(WHOLE)

  for (const isFile of [false, true]) {
    leaveInPage(isFile)
    await pass(1000)
    expect(isWhole()).toEqual(WHOLE)
  }

  endPage()
  await pass(1000)
  expect(isWhole()).toEqual(WHOLE)
  // A page that is lost again at once isn't loaded a third time.
  endPage()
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
  await pass(100)
  while (place === 'WebView' && !pageInFront().elements.length) await pass(10)
  if (next) followInPage(next)
  Object.assign(settings, { host, websiteHost })
  await pass(1000)
  expect(getCurrentRouteName()).toBe(place)
})

test('shows the loading indicator in the middle of a document', async () => {
  navigate(ROUTES.PdfViewer, { media: 'JVBERi0=', isRawPdf: true })
  await pass(1000)
  const page = views().find(({ tag }) => tag === pageInFront().tag)!
  expect(placeOf(dots()!)).toEqual(placeOf(page))
  callFromPage('onShown')
  await pass(100)
  expect(dots()).toBeUndefined()
})
