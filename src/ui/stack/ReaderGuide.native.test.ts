import { heard, pressOn } from '@/platform/testing/phoneViews'
import { NavigationContainer, type ParamListBase } from '@react-navigation/native'
import { createElement, type ComponentType } from 'react'
import { AppRegistry } from 'react-native'
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'
import { goBack, navigate, navigationRef } from '@/core/navigation'
import { store } from '@/core/store'
import { i18n } from '@/i18n/translator'
import { Button } from '@/ui/buttons/Button'
import { Text } from '@/ui/Text'
import { usePageBeginning } from './ReaderGuide'
import { ScreenStack, type Screen } from './ScreenStack'

const link = (label: string, name: 'Notification' | 'ZolvaStatement') => () =>
  createElement(Button, { label, onPress: () => navigate(name) })
const Result = () => createElement(Text, { ...usePageBeginning(), role: 'heading' }, 'It is done')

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

const eventually = async (words: string) => {
  for (let tries = 0; heard.at(-1) !== words && tries < 100; tries++) await new Promise(go => setTimeout(go, 50))
  expect(heard.at(-1)).toBe(words)
}

test('a screen reader is led to the title or the result of a new page, and back to the button that led there', async () => {
  AppRegistry.registerComponent('App', () => App)
  AppRegistry.runApplication('App', { rootTag: 1, initialProps: {} })
  await eventually(i18n.t('common:close'))
  pressOn(1, 'Go on')
  await eventually(i18n.t('common:back'))
  pressOn(1, 'Send')
  await eventually('It is done')
  goBack()
  await eventually('Send')
  goBack()
  await eventually('Go on')
})
