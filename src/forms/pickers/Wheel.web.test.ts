/** @jest-environment jsdom */
import { act, createElement } from 'react'
import { AppRegistry } from 'react-native'
import { Wheel } from './Wheel'
import { WHEEL_ROW_HEIGHT } from './wheelController'

Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true })

// Safari turns a wheel when rows are added above the selected one.
test('a wheel has all its rows from the beginning, and stands on the selected one', async () => {
  const rows = Array.from({ length: 83 }, (_, index) => String(1926 + index))
  const Years = () => createElement(Wheel, { label: 'Year', rows, selectedIndex: 64, onChange: jest.fn() })
  AppRegistry.registerComponent('Years', () => Years)
  await act(async () => AppRegistry.runApplication('Years', { rootTag: document.body }))
  expect(document.body.textContent).toBe(rows.join(''))
  const positions = [...document.querySelectorAll('div')].map(({ scrollTop }) => scrollTop)
  expect(Math.max(...positions)).toBe(64 * WHEEL_ROW_HEIGHT)
})
