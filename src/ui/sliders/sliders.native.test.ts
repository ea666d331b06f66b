import { render, getAllViews } from '@/platform/testing/renderer'
import { setScreenSize, SCREEN_SIZES, getFrameOnScreen } from '@/platform/testing/layout'
import { stopClock, advanceTime } from '@/platform/testing/timeAndAnimations'
import { drag, touchDown } from '@/platform/testing/fingers'
import { createElement } from 'react'
import { View } from 'react-native'
import { CircularSlider } from './CircularSlider'
import { Slider } from './Slider'

beforeAll(stopClock)
const slider = () => getAllViews().find(({ props }) => props?.accessibilityLabel === 'Amount')!

describe.each(Object.entries(SCREEN_SIZES))('%s', (_name, phone) => {
  beforeEach(() => setScreenSize(phone))

  test('a slider: the thumb follows a drag, and moves to a touch beside it', async () => {
    const [onStart, onChange, onEnd] = [jest.fn(), jest.fn(), jest.fn()]
    const thumb = { thumb: createElement(View), thumbSize: { width: 20, height: 34 } }
    await render(
      createElement(Slider, { label: 'Amount', value: 30, max: 100, step: 1, ...thumb, onStart, onChange, onEnd }),
    )
    await advanceTime(300)
    const { x, y, width, height } = getFrameOnScreen(slider())
    const at = (value: number) => ({ x: x + 10 + ((width - 20) * value) / 100, y: y + height / 2 })
    const way = (values: number) => ((width - 20) * values) / 100
    for (const [from, by, value] of [
      // The finger touches the thumb beside its middle.
      [31.2, 0.1, 30],
      [31.2, 40, 70],
      [10, 0.1, 10],
      [10, -30, 0],
      [50, 90, 100],
    ] as const) {
      await drag(at(from), { by: [way(by), 12] })
      expect(onEnd).toHaveBeenLastCalledWith([value])
      expect(onChange.mock.lastCall).toEqual([[value]])
    }
    expect([onStart, onEnd].map(({ mock }) => mock.calls.length)).toEqual([5, 5])
  })

  test('a circular slider: the coin follows a drag, and stops at the end of the arc', async () => {
    const [onChange, onComplete] = [jest.fn(), jest.fn()]
    const range = { min: 1, max: 129, step: 1, value: 1 }
    await render(
      createElement(
        View,
        { style: { height: 300 } },
        createElement(CircularSlider, { label: 'Amount', ...range, onChange, onComplete }),
      ),
    )
    await advanceTime(100)
    const box = getFrameOnScreen(slider())
    const start = { x: box.x + box.width / 2, y: box.y + box.height / 2 }
    const finger = touchDown(start)
    // Drags over the top of the circle and down on the other side.
    for (let step = 1; step <= 30; step++) {
      const angle = (Math.PI * 1.1 * step) / 30
      finger.moveTo({ x: start.x + 140 * (1 - Math.cos(angle)), y: start.y - 140 * Math.sin(angle) })
      await advanceTime(16)
    }
    finger.lift()
    await advanceTime(16)
    expect(onComplete.mock.calls).toEqual([[129]])
    expect(onChange.mock.lastCall).toEqual([129])
  })
})
