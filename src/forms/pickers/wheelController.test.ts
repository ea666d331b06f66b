import type { FlatList, NativeScrollEvent, NativeSyntheticEvent } from 'react-native'
import { createWheelController, WHEEL_ROW_HEIGHT } from './wheelController'

const SECOND = 1000

/** Creates a wheel on its first row. Its list moves only by `stopAt`. */
function createWheel() {
  const list = { scrollToOffset: jest.fn() }
  const wheel = { selectedIndex: 0, isStill: false, onChange: jest.fn(), setIsScrolling: jest.fn() }
  const controller = createWheelController({ current: list as unknown as FlatList }, () => wheel)
  const stopAt = (row: number) => {
    const nativeEvent = { contentOffset: { x: 0, y: row * WHEEL_ROW_HEIGHT } }
    controller.onScroll({ nativeEvent } as NativeSyntheticEvent<NativeScrollEvent>)
    jest.advanceTimersByTime(SECOND)
  }
  return { ...wheel, ...list, controller, stopAt }
}

beforeEach(() => void jest.useFakeTimers())
afterEach(() => void jest.useRealTimers())

test('a wheel that turns by itself and stops too early is moved to its row', () => {
  const { controller, stopAt, scrollToOffset, setIsScrolling } = createWheel()
  controller.turnTo(3)
  for (const row of [1.4, 2.6]) {
    scrollToOffset.mockClear()
    stopAt(row)
    expect(scrollToOffset).toHaveBeenCalledWith({ offset: 3 * WHEEL_ROW_HEIGHT, animated: false })
    expect(setIsScrolling).not.toHaveBeenCalledWith(false)
  }
  stopAt(3)
  expect(setIsScrolling).toHaveBeenLastCalledWith(false)
})

test("a row that the wheel passes while it turns by itself isn't chosen", () => {
  const { controller, stopAt, onChange, setIsScrolling } = createWheel()
  controller.turnTo(3)
  stopAt(1)
  stopAt(2)
  expect(setIsScrolling).not.toHaveBeenCalledWith(false)
  stopAt(3)
  expect(onChange.mock.calls).toEqual([[3]])
  expect(setIsScrolling).toHaveBeenLastCalledWith(false)
})

test('a wheel that leaves its row without the user is moved back', () => {
  const { controller, stopAt, scrollToOffset, setIsScrolling } = createWheel()
  controller.turnTo(3)
  stopAt(2.6)
  stopAt(3)
  scrollToOffset.mockClear()
  stopAt(2.2)
  expect(scrollToOffset).toHaveBeenCalledWith({ offset: 3 * WHEEL_ROW_HEIGHT, animated: false })
  stopAt(3)
  expect(setIsScrolling).toHaveBeenLastCalledWith(false)
})

test("a wheel that the user holds between two rows isn't moved", () => {
  const { controller, stopAt, scrollToOffset, onChange } = createWheel()
  controller.take()
  stopAt(1.4)
  expect(scrollToOffset).not.toHaveBeenCalled()
  expect(onChange).not.toHaveBeenCalled()
  stopAt(2)
  expect(onChange).toHaveBeenCalledWith(2)
})

test('a wheel that was released between two rows and stays there is moved to the nearer one', () => {
  const { controller, stopAt, scrollToOffset, onChange } = createWheel()
  controller.drag()
  stopAt(1.4)
  controller.letGo()
  jest.advanceTimersByTime(2 * SECOND)
  expect(scrollToOffset).toHaveBeenCalledWith({ offset: WHEEL_ROW_HEIGHT, animated: false })
  stopAt(1)
  expect(onChange.mock.calls).toEqual([[1]])
})
