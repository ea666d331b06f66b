/** @jest-environment jsdom */
import { act } from 'react'
import { AppRegistry } from 'react-native'
import { recordTouch } from '@/core/lastPress'
import { TextBox } from './TextBox'

Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true })
jest.useFakeTimers()

const clear = jest.fn()
const Field = () => <TextBox value="CHAN" onChangeText={() => undefined} onClear={clear} />

test.each([
  ['a second tap in the place where it appears clears nothing', { x: 345, y: 302 }, 350, 0],
  ['a tap after one second clears the field', { x: 345, y: 302 }, 1050, 1],
  ['a tap after one on the text elsewhere clears the field at once', { x: 200, y: 300 }, 350, 1],
  ['a tap clears the field at once if a key has focused it, long after a tap there', { x: 345, y: 302 }, 350, 1, 5000],
])('the icon that clears a field: %s', async (_name, place, pause, times, sinceTouch = 0) => {
  clear.mockClear()
  const rootTag = document.body.appendChild(document.createElement('div'))
  AppRegistry.registerComponent('Field', () => Field)
  await act(async () => AppRegistry.runApplication('Field', { rootTag }))
  recordTouch(place)
  jest.advanceTimersByTime(sinceTouch)
  await act(async () => rootTag.querySelector('input')!.focus())
  await act(async () => jest.advanceTimersByTime(pause))
  recordTouch({ x: 350, y: 300 })
  await act(async () => rootTag.querySelector<HTMLElement>('[role=button]')!.click())
  expect(clear).toHaveBeenCalledTimes(times)
})
