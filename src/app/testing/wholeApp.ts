import { readSurface, stopSurface, waitUntil } from '@/platform/testing/phoneViews'
import { holdPhone, PHONES } from '@/platform/testing/phoneLayout'
import { holdClock, pass } from '@/platform/testing/phoneMotion'
import { inFront } from '@/platform/testing/phoneHand'
import '@/platform/testing/phonePercentages'
import { AppRegistry } from 'react-native'
import { getCurrentRouteName, navigationRef } from '@/core/navigation'
import type { RouteName } from '@/core/tables/routes'
import { STORAGES } from '@/core/tables/storageKeys'
import { settings } from '@/platform/settings'
import { storage } from '@/platform/storage'
import { openGateway } from '../../../gateway/testing'

// The app as it is, from its first start, with a lender of its own. Whoever walks through it has only their hands.

const SURFACE = 1
type Gateway = Awaited<ReturnType<typeof openGateway>>
let gateway: Gateway

/** What libraries say of being tested, and of parameters that hold functions. */
const HARMLESS = /Codegen didn't run|devtools client|InteractionManager has been|Non-serializable values/
export const faults: string[] = []

/** Of 2.8125 pixels to a point, little comes out even. Whoever has used the app before begins at home. */
export async function openApp({ phone = PHONES['many Galaxy A'] ?? PHONES['iPhone SE']!, isNew = false } = {}) {
  for (const kind of ['error', 'warn'] as const) {
    jest.spyOn(console, kind).mockImplementation((...words) => {
      const text = words.map(String).join(' ')
      if (!HARMLESS.test(text)) faults.push(text.slice(0, 300))
    })
  }
  jest.spyOn(console, 'log').mockImplementation()
  holdPhone(phone)
  gateway = await openGateway()
  const services = Object.entries(settings).filter(([, value]) => String(value).startsWith('/'))
  const addresses = services.map(([name, path]) => [name, `${gateway.address}${path}`])
  Object.assign(settings, Object.fromEntries(addresses), { host: gateway.address })
  if (!isNew) await storage.set(STORAGES.STORAGE_FIRST_TIME_LOAD_TNC, 'TRUE')
  holdClock()
  jest.requireActual('../entry')
  AppRegistry.runApplication('main', { rootTag: SURFACE, initialProps: {} })
  return gateway
}

/** What the app still asks would fail, and be reported, when the tests have gone. */
export async function closeWhenQuiet(gateway: Gateway) {
  const { calls } = gateway.lender
  for (let last = 0, still = 0; still < 40; last = calls.length, await pass(25)) {
    still = calls.length === last && calls.every(({ status }) => status) ? still + 1 : 0
  }
  await gateway.close()
}

export async function closeApp() {
  stopSurface(SURFACE)
  await closeWhenQuiet(gateway)
  expect(faults).toEqual([])
}

const currentPage = () => (navigationRef.isReady() ? getCurrentRouteName() : 'none')

/** Fails with what there is instead. */
export async function reachPage(route: RouteName) {
  await waitUntil(() => currentPage() === route)
  if (currentPage() !== route)
    throw new Error(`Not ${route} but ${currentPage()}, with ${inFront().join(', ')}: ${readSurface(SURFACE)}`)
}
