import { draw, pressOn } from '@/platform/testing/phoneViews'
import { createElement } from 'react'
import { SlideToConfirm } from './SlideToConfirm'

test.each([
  ['confirms', false, 1],
  ['does nothing while nothing can be confirmed', true, 0],
])('a double tap with a screen reader %s', async (_name, disabled, times) => {
  const onSuccess = jest.fn()
  await draw(createElement(SlideToConfirm, { label: 'Accept', title: null, thumb: null, disabled, onSuccess }))
  pressOn(1, 'Accept')
  expect(onSuccess).toHaveBeenCalledTimes(times)
})
