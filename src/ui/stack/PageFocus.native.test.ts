import { waitUntil, screenReaderFocusTexts, pressWithoutTouch, stopSurface } from '@/platform/testing/renderer'
import { NavigationContainer, type ParamListBase } from '@react-navigation/native'
import { setImmediate as nextRound } from 'node:timers/promises'
import { createElement, useLayoutEffect, type ComponentType } from 'react'
import { AppRegistry } from 'react-native'
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'
import { goBack, navigate, navigationRef } from '@/core/navigation'
import { store } from '@/core/store'
import { TRANSITION_TIME } from '@/core/tables/timeouts'
import { i18n } from '@/i18n/translator'
import { runAfterInteractions } from '@/platform/interactions'
import { Button } from '@/ui/buttons/Button'
import { Text } from '@/ui/Text'
import { useInitialFocus } from './PageFocus'
import { ScreenStack, type Screen } from './ScreenStack'

const link = (label: string, name: 'Notification' | 'ZolvaStatement') => () =>
  createElement(Button, { label, onPress: () => navigate(name) })
const Result = () => createElement(Text, { ...useInitialFocus(), role: 'heading' }, 'It is done')

const page = (name: Screen['name'], title: Screen['title'], View: ComponentType): Screen => ({
  name,
  title,
  getComponent: () => View,
})
const screens = [
  page('ContactUs', 'common:close', link('Go on', 'Notification')),
  page('Notification', 'common:back', link('Send', 'ZolvaStatement')),
  page('ZolvaStatement', 'common:confirm', Result),
]
const App = () => {
  const children = createElement(ScreenStack, { screens })
  const pages = createElement(NavigationContainer<ParamListBase>, { ref: navigationRef, children })
  const inside = createElement(SafeAreaProvider, { initialMetrics: initialWindowMetrics }, pages)
  return createElement(Provider, { store, children: inside })
}

const expectFocusOn = async (words: string) => {
  await waitUntil(() => screenReaderFocusTexts.at(-1) === words)
  expect(screenReaderFocusTexts.at(-1)).toBe(words)
}

/** Starts the app. Returns a function that ends it. */
async function start(app: ComponentType, surface: number) {
  AppRegistry.registerComponent('App', () => app)
  AppRegistry.runApplication('App', { rootTag: surface, initialProps: {} })
  while (!navigationRef.isReady()) await nextRound()
  return async () => {
    stopSurface(surface)
    while (navigationRef.isReady()) await nextRound()
  }
}

test('a screen reader focuses the title or initial text of a new page, and after going back the last button', async () => {
  const stop = await start(App, 1)
  await expectFocusOn(i18n.t('common:close'))
  pressWithoutTouch(1, 'Go on')
  await expectFocusOn(i18n.t('common:back'))
  pressWithoutTouch(1, 'Send')
  await expectFocusOn('It is done')
  goBack()
  await expectFocusOn('Send')
  goBack()
  await expectFocusOn('Go on')
  await stop()
})

test('logs no error if the app is closed before the focus moves', async () => {
  const logError = jest.spyOn(console, 'error').mockImplementation()
  const blockThread = () => {
    for (const end = performance.now() + TRANSITION_TIME; performance.now() < end;);
  }
  const stop = await start(() => {
    useLayoutEffect(() => blockThread, [])
    return createElement(App)
  }, 2)
  // From now on `PageFocus` waits for the end of the transition.
  await new Promise<void>(resolve => void runAfterInteractions(resolve))
  await stop()
  await new Promise(passed => setTimeout(passed, 0))
  expect(logError).not.toHaveBeenCalled()
})
