import { render } from './renderer'
import { findMisleadingAnnouncements } from './screenReader'
import { getTouchableLabels } from './touchInput'
import { createElement } from 'react'
import { Pressable, Text, View } from 'react-native'

// A fault of the simulated phone would hide faults of the app.

test('a button off the screen cannot be touched', async () => {
  const buttons = [0, 2000, -2000].map(left =>
    createElement(Pressable, {
      key: left,
      accessibilityLabel: `left: ${left}`,
      onPress() {},
      style: { position: 'absolute', left, width: 100, height: 100 },
    }),
  )
  await render(createElement(View, { style: { flex: 1 } }, buttons))
  expect(getTouchableLabels()).toEqual(['left: 0'])
})

test.each([
  [1, []],
  [2, ['value 0']],
])('finds the value that is announced after the label of another value: %i pairs', async (pairs, misleading) => {
  const toColumn = (_: unknown, index: number) =>
    createElement(
      View,
      { key: index },
      createElement(Text, null, `label ${index}`),
      createElement(Text, null, `value ${index}`),
    )
  await render(createElement(View, { style: { flexDirection: 'row' } }, Array.from({ length: pairs }, toColumn)))
  expect(findMisleadingAnnouncements()).toEqual(misleading)
})
