/** @jest-environment jsdom */
import { act } from 'react'
import { AppRegistry } from 'react-native'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { FormFooter } from './FormFooter'

let mockIsUp = true
jest.mock('@/platform/keyboard', () => ({
  ...jest.requireActual<object>('@/platform/keyboard'),
  isKeyboardVisible: () => mockIsUp,
  dismissKeyboard: () => (mockIsUp = false),
}))
// The animation player needs a canvas.
jest.mock('@/ui/Lottie', () => ({ Lottie: () => null }))
Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true })
jest.useFakeTimers()

const screen = { frame: { x: 0, y: 0, width: 390, height: 844 }, insets: { top: 0, bottom: 0, left: 0, right: 0 } }

test('with `keyboardFirst`, the first press closes the keyboard and the second one submits', () => {
  const send = jest.fn()
  AppRegistry.registerComponent('Footer', () => () => (
    <SafeAreaProvider initialMetrics={screen}>
      <FormFooter keyboardFirst onPress={send} />
    </SafeAreaProvider>
  ))
  act(() => AppRegistry.runApplication('Footer', { rootTag: document.body }))
  const press = () => act(() => document.querySelector<HTMLElement>('[data-testid=form-submit]')!.click())
  press()
  expect([mockIsUp, send.mock.calls.length]).toEqual([false, 0])
  act(() => jest.advanceTimersByTime(1000))
  press()
  expect(send).toHaveBeenCalledTimes(1)
})
