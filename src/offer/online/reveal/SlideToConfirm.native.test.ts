import { draw, everyView, pressOn } from '@/platform/testing/phoneViews'
import { holdPhone, PHONES, placeOf } from '@/platform/testing/phoneLayout'
import { holdClock, pass } from '@/platform/testing/phoneMotion'
import { drag } from '@/platform/testing/phoneTouch'
import { createElement } from 'react'
import { SlideToConfirm } from './SlideToConfirm'

beforeAll(holdClock)

test.each([
  ['confirms', false, 1],
  ['does nothing while the slider is disabled', true, 0],
])('a double tap with a screen reader %s', async (_name, disabled, times) => {
  const onSuccess = jest.fn()
  await draw(createElement(SlideToConfirm, { label: 'Accept', title: null, thumb: null, disabled, onSuccess }))
  pressOn(1, 'Accept')
  expect(onSuccess).toHaveBeenCalledTimes(times)
})

test.each(Object.entries(PHONES))('confirms only when the thumb is dragged to the end: %s', async (_name, phone) => {
  holdPhone(phone)
  const onSuccess = jest.fn()
  const slide = (disabled: boolean) =>
    draw(createElement(SlideToConfirm, { label: 'Accept', title: null, thumb: null, disabled, onSuccess }))
  await slide(false)
  const { x, y, width, height } = placeOf(everyView().find(({ props }) => props?.accessibilityLabel === 'Accept')!)
  const thumb = { x: x + height / 2, y: y + height / 2 }
  const way = width - height
  for (const [part, inMs, times] of [
    [0.002, 50, 0],
    [0.8, 200, 0],
    [1, 150, 1],
    [1.1, 700, 2],
  ] as const) {
    await drag(thumb, { by: [way * part, 8], inMs })
    // The thumb slides back to its start.
    await pass(500)
    expect(onSuccess).toHaveBeenCalledTimes(times)
  }
  await slide(true)
  await drag(thumb, { by: [way, 8] })
  expect(onSuccess).toHaveBeenCalledTimes(2)
})
