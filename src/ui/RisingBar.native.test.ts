import { render } from '@/platform/testing/renderer'
import { createElement } from 'react'
import { View } from 'react-native'
import { RisingBar } from './RisingBar'

test.each([
  ['is hidden', false],
  ['is visible', true],
])('reports its height while it %s', async (_name, isUp) => {
  const onMeasure = jest.fn()
  const buttons = createElement(View, { style: { padding: 16 } }, createElement(View, { style: { height: 92 } }))
  await render(createElement(RisingBar, { isUp, onMeasure, children: buttons }))
  expect(onMeasure.mock.calls).toEqual([[124]])
})
