/** @jest-environment jsdom */
import { act } from 'react'
import { AppRegistry, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native'
import { lastActiveTimeSelector, setTimer } from '@/core/appSlice'
import { store } from '@/core/store'
import { useScrollState } from './useScrollState'

// React expects this flag wherever `act` is used, and warns without it.
Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true })
// Lets `movesAt` run out the 250 ms rest period at once.
jest.useFakeTimers()

test('reports scrolling while the user scrolls, but not when the height of the text changes', () => {
  // Each render assigns the hook's newest result, so read it again after every `act`.
  let latest!: ReturnType<typeof useScrollState>
  AppRegistry.registerComponent('Text', () => () => {
    latest = useScrollState()
    return null
  })
  act(() => AppRegistry.runApplication('Text', { rootTag: document.body }))
  // Sends one scroll event and returns `isScrolling` as it was before the rest timer fired. The
  // timer then runs out, so each call starts from rest.
  function movesAt(y: number, height: number) {
    const sizes = { contentSize: { width: 300, height: 1000 }, layoutMeasurement: { width: 300, height } }
    const event = { nativeEvent: { contentOffset: { x: 0, y }, ...sizes } }
    act(() => latest.onScroll(event as NativeSyntheticEvent<NativeScrollEvent>))
    const { isScrolling } = latest
    act(() => jest.runAllTimers())
    expect(latest.isScrolling).toBe(false)
    return isScrolling
  }
  expect(movesAt(500, 500)).toBe(true)
  // The first event changes the height from 500 to 550, the second repeats y = 450. Both are
  // ignored, but still remembered, so the next move is compared with 450 at height 550.
  expect([movesAt(450, 550), movesAt(450, 550)]).toEqual([false, false])
  expect(movesAt(400, 550)).toBe(true)

  // Reading counts as activity, so the session doesn't expire.
  store.dispatch(setTimer(setTimeout(() => {})))
  const readLastActivity = () => lastActiveTimeSelector(store.getState())
  // Still null: the scrolls above ended before the store had a timer. Only the next one may set
  // the time.
  expect(readLastActivity()).toBeNull()
  movesAt(300, 550)
  expect(readLastActivity()).not.toBeNull()
})
