import { render } from '@/platform/testing/renderer'
import { createElement } from 'react'
import { View } from 'react-native'
import { RisingBar } from './RisingBar'

test.each([
  ['waits', false],
  ['is up', true],
])('a text knows how much of it the buttons cover while the bar %s', async (_name, isUp) => {
  const onMeasure = jest.fn()
  const buttons = createElement(View, { style: { padding: 16 } }, createElement(View, { style: { height: 92 } }))
  await render(createElement(RisingBar, { isUp, onMeasure, children: buttons }))
  expect(onMeasure.mock.calls).toEqual([[124]])
})
