import { getSurfaceText, stopSurface, waitUntil } from '@/platform/testing/renderer'
import { setScreenSize, SCREEN_SIZES } from '@/platform/testing/layout'
import { stopClock, advanceTime } from '@/platform/testing/timeAndAnimations'
import { getTouchableLabels } from '@/platform/testing/touchInput'
import '@/platform/testing/checkPercentages'
import { AppRegistry } from 'react-native'
import { getCurrentRouteName, navigationRef } from '@/core/navigation'
import type { RouteName } from '@/core/tables/routes'
import { STORAGES } from '@/core/tables/storageKeys'
import { settings } from '@/platform/settings'
import { storage } from '@/platform/storage'
import { startTestGateway } from '../../../gateway/testGateway'

// Runs the whole app on a simulated phone, from its start, with a local gateway of its own.

const SURFACE = 1
type Gateway = Awaited<ReturnType<typeof startTestGateway>>
let gateway: Gateway

/** Libraries log these messages in tests, and for route parameters that hold functions. */
const EXPECTED_LOGS = /Codegen didn't run|devtools client|InteractionManager has been|Non-serializable values/
/** Errors and warnings that the app has logged unexpectedly. `stopApp` fails if there are any. */
export const unexpectedLogs: string[] = []

/**
 * Starts the app and its gateway, stops the clock, and returns the gateway. Doesn't wait for the first screen. Call it
 * only once in a test file.
 * - `phone`: the size of the screen. By default one that uncovers rounding errors on Android.
 * - `isNew`: the app has never run on this phone, so it starts with the terms of use. Otherwise it starts at home.
 */
export async function startApp({
  phone = SCREEN_SIZES['many Galaxy A'] ?? SCREEN_SIZES['iPhone SE']!,
  isNew = false,
} = {}) {
  for (const kind of ['error', 'warn'] as const) {
    jest.spyOn(console, kind).mockImplementation((...words) => {
      const text = words.map(String).join(' ')
      if (!EXPECTED_LOGS.test(text)) unexpectedLogs.push(text.slice(0, 300))
    })
  }
  jest.spyOn(console, 'log').mockImplementation()
  setScreenSize(phone)
  gateway = await startTestGateway()
  const services = Object.entries(settings).filter(([, value]) => String(value).startsWith('/'))
  const addresses = services.map(([name, path]) => [name, `${gateway.address}${path}`])
  Object.assign(settings, Object.fromEntries(addresses), { host: gateway.address })
  if (!isNew) await storage.set(STORAGES.STORAGE_FIRST_TIME_LOAD_TNC, 'TRUE')
  stopClock()
  jest.requireActual('../entry')
  AppRegistry.runApplication('main', { rootTag: SURFACE, initialProps: {} })
  return gateway
}

/**
 * Closes the gateway once it has answered all requests and got no new ones for a second. If it closed earlier, requests
 * would fail, and the app would report errors.
 */
export async function closeGatewayWhenIdle(gateway: Gateway) {
  const { calls } = gateway.lender
  for (let lastCount = 0, quietRounds = 0; quietRounds < 40; lastCount = calls.length, await advanceTime(25)) {
    quietRounds = calls.length === lastCount && calls.every(({ status }) => status) ? quietRounds + 1 : 0
  }
  await gateway.close()
}

/** Ends the app and its gateway. Fails if the app has logged unexpected errors or warnings. Call it in `afterAll`. */
export async function stopApp() {
  stopSurface(SURFACE)
  await closeGatewayWhenIdle(gateway)
  expect(unexpectedLogs).toEqual([])
}

const getCurrentScreen = () => (navigationRef.isReady() ? getCurrentRouteName() : 'none')

/** Waits until this screen is open. Fails after 5 seconds on the app's clock, with the name of the open screen. */
export async function waitForScreen(route: RouteName) {
  await waitUntil(() => getCurrentScreen() === route).catch(() => {
    throw new Error(
      `Not ${route} but ${getCurrentScreen()}, with ${getTouchableLabels().join(', ')}: ${getSurfaceText(SURFACE)}`,
    )
  })
}
