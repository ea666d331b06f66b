/** @jest-environment jsdom */
import { act, type RefObject } from 'react'
import { AppRegistry, Keyboard, type View } from 'react-native'
import { useKeyboardLift } from './keyboardLift'

Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true })

test('lifts a sheet onto the keyboard, also after the height of the keyboard has changed', () => {
  const keyboard: Record<string, (event: object) => void> = {}
  jest.spyOn(Keyboard, 'addListener').mockImplementation((event, listener) => {
    keyboard[event] = listener as (event: object) => void
    return { remove() {} } as ReturnType<typeof Keyboard.addListener>
  })
  let lift = 0
  // The lower half of the window.
  const measureInWindow = (tell: (...place: number[]) => void) => tell(0, 400 - lift, 390, 400)
  const sheet = { current: { measureInWindow } } as unknown as RefObject<View>
  AppRegistry.registerComponent('Sheet', () => () => {
    lift = useKeyboardLift(sheet)
    return null
  })
  act(() => AppRegistry.runApplication('Sheet', { rootTag: document.body }))

  const rise = (screenY: number) => act(() => keyboard.keyboardDidShow!({ endCoordinates: { screenY } }))
  rise(500)
  expect(lift).toBe(300)
  rise(450)
  expect(lift).toBe(350)
  act(() => keyboard.keyboardDidHide!({}))
  expect(lift).toBe(0)
})
