/** @jest-environment jsdom */
import { act, useState, type ReactNode } from 'react'
import { AppRegistry } from 'react-native'
import { expectCommittingPress, recordTouch } from '@/core/lastPress'
import { DEBOUNCE_TIME_FOR_DOUBLE_CLICK, READING_TIME } from '@/core/tables/timeouts'
import { Button } from '../buttons/Button'
import { FloatButton } from '../buttons/FloatButton'
import { DebouncedTouchableOpacity } from './DebouncedTouchableOpacity'

Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true })
jest.mock('../Lottie', () => ({ Lottie: () => null }))

beforeAll(() => void jest.useFakeTimers())
// So that a press of one test doesn't count in the next.
beforeEach(() => void jest.advanceTimersByTime(10_000))

async function show(App: () => ReactNode) {
  AppRegistry.registerComponent('App', () => App)
  const rootTag = document.body.appendChild(document.createElement('div'))
  await act(async () => AppRegistry.runApplication('App', { rootTag }))
  return rootTag
}

const findButton = (rootTag: HTMLElement) => rootTag.querySelector<HTMLElement>('[role=button]')!
const press = (rootTag: HTMLElement) => act(async () => findButton(rootTag).click())

/** Expects that the button ignores presses for this many milliseconds, and looks disabled meanwhile. */
async function expectPauseOf(ms: number, rootTag: HTMLElement) {
  const isBusy = () => findButton(rootTag).getAttribute('aria-busy') === 'true'
  await act(async () => jest.advanceTimersByTime(ms - 50))
  expect([isBusy(), getComputedStyle(findButton(rootTag)).opacity]).toEqual([true, '0.4'])
  await press(rootTag)
  expect(commit).not.toHaveBeenCalled()
  await act(async () => jest.advanceTimersByTime(50))
  expect([isBusy(), getComputedStyle(findButton(rootTag)).opacity]).toEqual([false, ''])
  await press(rootTag)
  expect(commit).toHaveBeenCalledTimes(1)
}

const commit = jest.fn()
beforeEach(() => commit.mockClear())

test.each([
  ['a button', (open: () => void) => <Button label="Go on" onPress={open} />],
  ['a float button', (open: () => void) => <FloatButton enabled onPress={open} />],
  ['a row', (open: () => void) => <DebouncedTouchableOpacity onPress={open} />],
])('a committing button that %s has opened ignores presses for a second', async (_name, draw) => {
  function App() {
    const [isOpen, setOpen] = useState(false)
    return isOpen ? <Button key="question" commits label="Send" onPress={commit} /> : draw(() => setOpen(true))
  }
  const rootTag = await show(App)
  await press(rootTag)
  await expectPauseOf(DEBOUNCE_TIME_FOR_DOUBLE_CLICK, rootTag)
})

test.each([
  ['elsewhere: for half a second', { x: 200, y: 600 }, READING_TIME],
  // Nothing has a size here, so the button lies in the corner.
  ['at the same place: for a second', { x: 20, y: 20 }, DEBOUNCE_TIME_FOR_DOUBLE_CLICK],
])('a button that closes a message ignores presses after a press %s', async (_name, place, pause) => {
  function App() {
    const [isOpen, setOpen] = useState(false)
    return isOpen ? (
      <Button key="news" closesMessage label="OK" onPress={commit} />
    ) : (
      <Button label="Log in" onPress={() => setOpen(true)} />
    )
  }
  const rootTag = await show(App)
  recordTouch(place)
  await press(rootTag)
  await expectPauseOf(pause, rootTag)
})

/** Its first button opens a second one at the same place, which commits. */
function Question() {
  const [isOpen, setOpen] = useState(false)
  return isOpen ? (
    <Button key="question" commits label="Send" onPress={commit} />
  ) : (
    <Button label="Go on" onPress={() => setOpen(true)} />
  )
}

test("repeated taps at the same place extend the wait, taps elsewhere don't", async () => {
  for (const [x, presses] of [
    [205, 0],
    [20, 1],
  ] as const) {
    const rootTag = await show(Question)
    recordTouch({ x: 200, y: 600 })
    await press(rootTag)
    for (let taps = 0; taps < 2; taps++) {
      await act(async () => jest.advanceTimersByTime(600))
      recordTouch({ x, y: 600 })
      await press(rootTag)
    }
    expect(commit).toHaveBeenCalledTimes(presses)
    await act(async () => jest.advanceTimersByTime(10_000))
  }
})

test('repeated taps extend the wait only once', async () => {
  const rootTag = await show(Question)
  let taps = 0
  for (; !commit.mock.calls.length && taps < 10; taps++) {
    recordTouch({ x: 200, y: 600 })
    await press(rootTag)
    await act(async () => jest.advanceTimersByTime(900))
  }
  expect(taps).toBe(4)
})

test.each([
  ['at the place of the last press only after a second', 200, [0, 1]],
  ['elsewhere at once', 20, [1, 1]],
])('a button that skips a question accepts a press %s', async (_name, x, presses) => {
  function App() {
    const [isOpen, setOpen] = useState(false)
    return isOpen ? (
      <FloatButton key="skip" enabled skips onPress={commit} />
    ) : (
      <FloatButton enabled onPress={() => setOpen(true)} />
    )
  }
  const rootTag = await show(App)
  recordTouch({ x: 200, y: 600 })
  await press(rootTag)
  for (const count of presses) {
    await act(async () => jest.advanceTimersByTime(600))
    recordTouch({ x, y: 600 })
    await press(rootTag)
    expect(commit).toHaveBeenCalledTimes(count)
  }
})

test.each([
  ['a button', <Button key="" commits label="Send" onPress={commit} />],
  ['a float button', <FloatButton key="" commits enabled onPress={commit} />],
])('%s that commits ignores presses for half a second if it appears without a press', async (_name, button) => {
  await expectPauseOf(READING_TIME, await show(() => button))
})

test('reports an error if something is sent by a button without `commits`', async () => {
  const logError = jest.spyOn(console, 'error').mockReturnValue()
  const rootTag = await show(() => <Button label="Send" onPress={expectCommittingPress} />)
  await press(rootTag)
  expect(logError).toHaveBeenCalledTimes(1)
  const careful = await show(() => <Button commits label="Send" onPress={expectCommittingPress} />)
  await act(async () => jest.advanceTimersByTime(DEBOUNCE_TIME_FOR_DOUBLE_CLICK))
  await press(careful)
  expect(logError).toHaveBeenCalledTimes(1)
  logError.mockRestore()
})
