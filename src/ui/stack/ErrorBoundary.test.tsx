/** @jest-environment jsdom */
import { NavigationContainer } from '@react-navigation/native'
import { act, type ComponentType } from 'react'
import { AppRegistry, Text } from 'react-native'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'
import { getCurrentRouteName, navigate, navigationRef } from '@/core/navigation'
import { store } from '@/core/store'
import { captureExceptionToSentry } from '@/platform/crashReports'
import { ScreenStack, type Screen } from './ScreenStack'

jest.mock('@/platform/crashReports', () => ({ captureExceptionToSentry: jest.fn() }))
jest.useFakeTimers({ doNotFake: ['queueMicrotask', 'nextTick', 'setImmediate'] })
Object.assign(globalThis, {
  IS_REACT_ACT_ENVIRONMENT: true,
  matchMedia: () => ({ matches: false }),
  ResizeObserver: class {
    observe() {}
    unobserve() {}
    disconnect() {}
  },
})

let isBroken = true
function Statement() {
  if (isBroken) throw new Error('No date')
  return <Text>In order</Text>
}
const screen = (name: Screen['name'], View: ComponentType): Screen => ({ name, getComponent: () => View })
const screens = [screen('HomeScreen', () => <Text>At home</Text>), screen('ZolvaStatement', Statement)]
const metrics = { frame: { x: 0, y: 0, width: 390, height: 844 }, insets: { top: 0, bottom: 0, left: 0, right: 0 } }

const press = async (label: string) => {
  const button = [...document.querySelectorAll('button')].find(({ textContent }) => textContent === label)
  await act(async () => button?.click())
  await act(() => jest.advanceTimersByTimeAsync(1100))
}

test('a page that fails to render is reported and can be tried again, and other pages still work', async () => {
  jest.spyOn(console, 'error').mockImplementation()
  const App = () => (
    <Provider store={store}>
      <SafeAreaProvider initialMetrics={metrics}>
        <NavigationContainer ref={navigationRef}>
          <ScreenStack screens={screens} />
        </NavigationContainer>
      </SafeAreaProvider>
    </Provider>
  )
  AppRegistry.registerComponent('App', () => App)
  await act(async () => AppRegistry.runApplication('App', { rootTag: document.body }))
  await act(async () => navigate('ZolvaStatement'))
  expect(document.body.textContent).toContain('At home')
  expect(captureExceptionToSentry).toHaveBeenCalledWith(new Error('No date'))

  await press('請再試一次')
  expect(document.body.textContent).not.toContain('In order')
  isBroken = false
  await press('請再試一次')
  expect(document.body.textContent).toContain('In order')
  expect(getCurrentRouteName()).toBe('ZolvaStatement')
})
