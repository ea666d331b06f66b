import { render, getAllViews, pressWithoutTouch } from '@/platform/testing/renderer'
import { setScreenSize, SCREEN_SIZES, getFrameOnScreen } from '@/platform/testing/layout'
import { stopClock, advanceTime } from '@/platform/testing/timeAndAnimations'
import { drag } from '@/platform/testing/fingers'
import { createElement } from 'react'
import { SlideToConfirm } from './SlideToConfirm'

beforeAll(stopClock)

test.each([
  ['confirms', false, 1],
  ['does nothing while the slider is disabled', true, 0],
])('a double tap with a screen reader %s', async (_name, disabled, times) => {
  const onSuccess = jest.fn()
  await render(createElement(SlideToConfirm, { label: 'Accept', title: null, thumb: null, disabled, onSuccess }))
  pressWithoutTouch(1, 'Accept')
  expect(onSuccess).toHaveBeenCalledTimes(times)
})

test.each(Object.entries(SCREEN_SIZES))(
  'confirms only when the thumb is dragged to the end: %s',
  async (_name, phone) => {
    setScreenSize(phone)
    const onSuccess = jest.fn()
    const slide = (disabled: boolean) =>
      render(createElement(SlideToConfirm, { label: 'Accept', title: null, thumb: null, disabled, onSuccess }))
    await slide(false)
    const { x, y, width, height } = getFrameOnScreen(
      getAllViews().find(({ props }) => props?.accessibilityLabel === 'Accept')!,
    )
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
      await advanceTime(500)
      expect(onSuccess).toHaveBeenCalledTimes(times)
    }
    await slide(true)
    await drag(thumb, { by: [way, 8] })
    expect(onSuccess).toHaveBeenCalledTimes(2)
  },
)
