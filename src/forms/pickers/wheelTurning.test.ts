import type { FlatList, NativeScrollEvent, NativeSyntheticEvent } from 'react-native'
import { createTurning, ROW_HEIGHT } from './wheelTurning'

const SECOND = 1000

/** A wheel on the first row, whose list moves only when the test says so. */
function createWheel() {
  const list = { scrollToOffset: jest.fn() }
  const wheel = { selectedIndex: 0, isStill: false, onChange: jest.fn(), setIsScrolling: jest.fn() }
  const turning = createTurning({ current: list as unknown as FlatList }, () => wheel)
  const stopAt = (row: number) => {
    const nativeEvent = { contentOffset: { x: 0, y: row * ROW_HEIGHT } }
    turning.onScroll({ nativeEvent } as NativeSyntheticEvent<NativeScrollEvent>)
    jest.advanceTimersByTime(SECOND)
  }
  return { ...wheel, ...list, turning, stopAt }
}

beforeEach(() => void jest.useFakeTimers())
afterEach(() => void jest.useRealTimers())

test('a wheel that stops short on its way by itself is brought to its row', () => {
  const { turning, stopAt, scrollToOffset, setIsScrolling } = createWheel()
  turning.turnTo(3)
  for (const row of [1.4, 2.6]) {
    scrollToOffset.mockClear()
    stopAt(row)
    expect(scrollToOffset).toHaveBeenCalledWith({ offset: 3 * ROW_HEIGHT, animated: false })
    expect(setIsScrolling).not.toHaveBeenCalledWith(false)
  }
  stopAt(3)
  expect(setIsScrolling).toHaveBeenLastCalledWith(false)
})

test('a row that a busy phone shows in passing is not chosen', () => {
  const { turning, stopAt, onChange, setIsScrolling } = createWheel()
  turning.turnTo(3)
  stopAt(1)
  stopAt(2)
  expect(setIsScrolling).not.toHaveBeenCalledWith(false)
  stopAt(3)
  expect(onChange.mock.calls).toEqual([[3]])
  expect(setIsScrolling).toHaveBeenLastCalledWith(false)
})

test('a wheel that slips off its row with nobody at it is brought back', () => {
  const { turning, stopAt, scrollToOffset, setIsScrolling } = createWheel()
  turning.turnTo(3)
  stopAt(2.6)
  stopAt(3)
  scrollToOffset.mockClear()
  stopAt(2.2)
  expect(scrollToOffset).toHaveBeenCalledWith({ offset: 3 * ROW_HEIGHT, animated: false })
  stopAt(3)
  expect(setIsScrolling).toHaveBeenLastCalledWith(false)
})

test('a wheel that somebody holds between two rows is left to them', () => {
  const { turning, stopAt, scrollToOffset, onChange } = createWheel()
  turning.take()
  stopAt(1.4)
  expect(scrollToOffset).not.toHaveBeenCalled()
  expect(onChange).not.toHaveBeenCalled()
  stopAt(2)
  expect(onChange).toHaveBeenCalledWith(2)
})

test('a wheel that was let go between two rows, and that the phone leaves there, is brought to the nearer', () => {
  const { turning, stopAt, scrollToOffset, onChange } = createWheel()
  turning.drag()
  stopAt(1.4)
  turning.letGo()
  jest.advanceTimersByTime(2 * SECOND)
  expect(scrollToOffset).toHaveBeenCalledWith({ offset: ROW_HEIGHT, animated: false })
  stopAt(1)
  expect(onChange.mock.calls).toEqual([[1]])
})
