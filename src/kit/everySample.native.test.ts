/*
 * Runs one Jest test per topic of the kit, and walks through the topic's samples inside a mounted
 * app. `Kit` builds that app with the real store and providers, and `Shown`, its first screen,
 * hands its state setter to the module variable `show`, so the test can swap samples without
 * mounting the app again. Faults from controls and from the console gather in the shared
 * `controlFaults`, which must still be empty after each sample.
 */
import { render } from '@/platform/testing/renderer'
import { saveViewsForScreenshot } from '@/platform/testing/screenshots'
import { AFTER_PRESS_MS } from '@/platform/testing/touchInput'
import { setScreenSize, SCREEN_SIZES } from '@/platform/testing/layout'
import { stopClock, advanceTime } from '@/platform/testing/timeAndAnimations'
import '@/platform/testing/checkPercentages'
import { addControlFault, controlFaults, tryEveryControl } from '@/platform/testing/tryEveryControl'
import { NavigationContainer, type ParamListBase } from '@react-navigation/native'
import { createStackNavigator } from '@react-navigation/stack'
import { createElement, Fragment, useState } from 'react'
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'
import { navigationRef } from '@/core/navigation'
import { store } from '@/core/store'
import { PlatformProviders } from '@/platform/PlatformProviders'
import { settings } from '@/platform/settings'
import { PortalHost } from '@/ui/portal'
import { sharedRoutes } from './routes'
import { TOPICS, type KitSample, type KitTopic } from './samples'

// Touches, types into and scrolls the controls of every sample on a simulated phone. Of long lists, only a part.

const Stack = createStackNavigator()
/**
 * Assigned while `Shown` renders, so `open` has to finish before the first call.
 */
let show: (sample: KitSample) => void

function Shown() {
  const [sample, setSample] = useState<KitSample>()
  show = setSample
  // The key changes with the sample's name, so React unmounts the previous sample and none of its
  // state reaches the next.
  return sample ? createElement(Fragment, { key: sample.name }, sample.render()) : null
}

function Kit({ routes = {} }: Pick<KitTopic, 'routes'>) {
  const screens = [
    createElement(Stack.Screen, { key: 'Kit', name: 'Kit', component: Shown }),
    ...Object.entries(sharedRoutes).map(([name, route]) => createElement(Stack.Screen, { key: name, name, ...route })),
    ...Object.entries(routes).map(([name, component]) => createElement(Stack.Screen, { key: name, name, component })),
  ]
  const stack = createElement(Stack.Navigator, { screenOptions: { headerShown: false }, children: screens })
  const pages = createElement(NavigationContainer<ParamListBase>, { ref: navigationRef, children: stack })
  const inside = createElement(
    SafeAreaProvider,
    { initialMetrics: initialWindowMetrics },
    pages,
    createElement(PortalHost),
  )
  return createElement(Provider, { store, children: createElement(PlatformProviders, null, inside) })
}

function place() {
  // Before the container is ready the right side is `{}`, which gives the name 'nowhere' and no
  // key.
  const { name = 'nowhere', key } = (navigationRef.isReady() && navigationRef.getCurrentRoute()) || {}
  return { name, key, isPopUp: name in sharedRoutes }
}

// Empties the array in place, because the import can't be reassigned. `void` keeps the removed
// items from being returned to Jest.
afterEach(() => void controlFaults.splice(0))
beforeAll(() => {
  stopClock()
  // All requests to the lender fail: there is no server.
  settings.host = 'http://127.0.0.1:1'
  // Only browsers have a history.
  Object.assign(globalThis, { history: { back() {} } })
})

/**
 * Warnings of libraries about functions in route parameters, old names of props, and routes that the kit doesn't have.
 */
const HARMLESS = /Non-serializable values|`onChange` is deprecated|was not handled by any navigator/

test.each(Object.keys(TOPICS))('the controls of the topic %s can be used on a phone', async topic => {
  setScreenSize(SCREEN_SIZES['many Galaxy A'] ?? SCREEN_SIZES['iPhone SE']!)
  const { samples, routes } = await TOPICS[topic]!()
  for (const kind of ['error', 'warn'] as const) {
    jest.spyOn(console, kind).mockImplementation((...messages) => {
      const text = messages.map(String).join(' ')
      if (!HARMLESS.test(text)) addControlFault(text.slice(0, 300))
    })
  }
  const open = () => render(createElement(Kit, { routes }))
  await open()
  for (const sample of samples) {
    // Trying the controls may have led to another screen. Rendering again returns to 'Kit' and
    // renews `show`.
    if (place().name !== 'Kit') await open()
    show(sample)
    await advanceTime(AFTER_PRESS_MS)
    saveViewsForScreenshot(`${topic}, ${sample.name}`)
    await tryEveryControl(place)
    // The name stands in both lists only so that a failure tells which sample it was. The failure
    // also ends the topic's test, and its later samples aren't tried.
    expect([sample.name, ...controlFaults]).toEqual([sample.name])
  }
})
