/** @jest-environment jsdom */
import { act, useReducer } from 'react'
import { Animated, AppRegistry } from 'react-native'
import { useIsScreenVisible } from '../useIsScreenVisible'
import { useEdgeTag } from './useEdgeTag'

jest.mock('../useIsScreenVisible', () => ({ useIsScreenVisible: jest.fn(() => false) }))

Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true })

test('opens even if it is pressed while the splash screen is still fading', () => {
  let arrive: Animated.EndCallback = () => {}
  const start = (whenEnded: Animated.EndCallback = () => {}) => {
    // A new animation of a value ends the last one.
    arrive({ finished: false })
    arrive = whenEnded
  }
  jest.spyOn(Animated, 'timing').mockReturnValue({ start, stop() {}, reset() {} })
  const onOpen = jest.fn()
  let press = () => {}
  let redraw = () => {}
  AppRegistry.registerComponent('Tag', () => () => {
    redraw = useReducer((count: number) => count + 1, 0)[1]
    press = useEdgeTag({ edge: 'right', width: 390, onOpen }).open
    return null
  })
  act(() => AppRegistry.runApplication('Tag', { rootTag: document.body }))
  press()
  jest.mocked(useIsScreenVisible).mockReturnValue(true)
  act(() => redraw())
  arrive({ finished: true })
  expect(onOpen).toHaveBeenCalledTimes(1)
})
