/** @jest-environment jsdom */
import { act } from 'react'
import { AppRegistry, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native'
import { useCustomScroll } from './useCustomScroll'

Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true })
jest.useFakeTimers()

function show(options: Parameters<typeof useCustomScroll>[0]) {
  let latest!: ReturnType<typeof useCustomScroll>
  AppRegistry.registerComponent('Text', () => () => {
    latest = useCustomScroll(options)
    return null
  })
  act(() => AppRegistry.runApplication('Text', { rootTag: document.body.appendChild(document.createElement('div')) }))
  return {
    scrollTo(y: number, fullHeight = 1000, visible = 480) {
      const contentSize = { width: 300, height: fullHeight }
      const nativeEvent = {
        contentOffset: { x: 0, y },
        contentSize,
        layoutMeasurement: { width: 300, height: visible },
      }
      act(() => latest.onScroll({ nativeEvent } as NativeSyntheticEvent<NativeScrollEvent>))
      act(() => jest.runAllTimers())
      return [latest.indicatorValue, latest.contentHeight]
    },
    measure: (height: number) => act(() => latest.setContentHeight(height)),
  }
}

test('the indicator follows the text, and measures the way when the end is reached', () => {
  const onEndReached = jest.fn()
  const text = show({ onEndReached })
  expect(text.scrollTo(350)).toEqual([50, 700])
  expect(onEndReached).not.toHaveBeenCalled()
  expect(text.scrollTo(520)).toEqual([100, 520])
  expect(onEndReached).toHaveBeenCalledTimes(1)
  expect(text.scrollTo(260)).toEqual([50, 520])
  expect(text.scrollTo(-20)).toEqual([0, 520])
})

test('does not jump to 100 without `onEndReached` or with `initialized`', () => {
  expect(show({}).scrollTo(520)).toEqual([74, 700])
  expect(show({ onEndReached: jest.fn(), initialized: true }).scrollTo(520)).toEqual([74, 520])
})

test('stays at 0 for a text that does not scroll', () => {
  const text = show({ onEndReached: jest.fn() })
  text.measure(0)
  expect(text.scrollTo(0, 300)).toEqual([0, 0])
})
