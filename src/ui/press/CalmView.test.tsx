/** @jest-environment jsdom */
import { act, useState, type ReactNode } from 'react'
import { AppRegistry } from 'react-native'
import { DEBOUNCE_TIME_FOR_DOUBLE_CLICK, MOMENT_TO_READ } from '@/core/tables/timeouts'
import { Button } from '../buttons/Button'
import { FloatButton } from '../buttons/FloatButton'
import { CalmView } from './CalmView'
import { DebouncedTouchableOpacity } from './DebouncedTouchableOpacity'

Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true })
jest.mock('../Lottie', () => ({ Lottie: () => null }))

beforeAll(() => void jest.useFakeTimers())
// The press of one test is long ago in the next.
beforeEach(() => void jest.advanceTimersByTime(10_000))

async function show(App: () => ReactNode) {
  AppRegistry.registerComponent('App', () => App)
  const rootTag = document.body.appendChild(document.createElement('div'))
  await act(async () => AppRegistry.runApplication('App', { rootTag }))
  return rootTag
}

/** The question takes no press until so long after it has come to the front. */
async function expectCalmAfter(ms: number, rootTag: HTMLElement) {
  const takesPresses = () => getComputedStyle(rootTag.querySelector('[data-testid=question]')!).pointerEvents !== 'none'
  await act(async () => jest.advanceTimersByTime(ms - 50))
  expect(takesPresses()).toBe(false)
  await act(async () => jest.advanceTimersByTime(50))
  expect(takesPresses()).toBe(true)
}

test.each([
  ['a button', (open: () => void) => <Button label="Go on" onPress={open} />],
  ['the round button', (open: () => void) => <FloatButton enabled onPress={open} />],
  ['a row', (open: () => void) => <DebouncedTouchableOpacity onPress={open} />],
])('a question that %s has opened takes no slow second press', async (_name, draw) => {
  function App() {
    const [isOpen, setOpen] = useState(false)
    return isOpen ? <CalmView testID="question" /> : draw(() => setOpen(true))
  }
  const rootTag = await show(App)
  await act(async () => rootTag.querySelector<HTMLElement>('[role=button]')?.click())
  await expectCalmAfter(DEBOUNCE_TIME_FOR_DOUBLE_CLICK, rootTag)
})

test('a question that an answer has brought takes no press that was meant for something else', async () => {
  await expectCalmAfter(MOMENT_TO_READ, await show(() => <CalmView testID="question" />))
})
