import { render, getAllViews, getTranslateY, waitUntil } from '@/platform/testing/renderer'
import { setScreenSize, SCREEN_SIZES, getFrameOnScreen, screen } from '@/platform/testing/layout'
import { stopClock, waitForAnimations } from '@/platform/testing/timeAndAnimations'
import { drag, tap } from '@/platform/testing/fingers'
import { createElement, type ComponentProps } from 'react'
import { Animated, View } from 'react-native'
import SwaTagEnAnimation from '@/assets/animations/SwaTagEnAnimation.json'
import { EdgeTag } from './EdgeTag'

jest.mock('../useIsScreenVisible', () => ({ useIsScreenVisible: () => true }))
beforeAll(stopClock)

const look = { label: 'Leave', source: SwaTagEnAnimation, redCircle: {}, whiteCircle: {} }

/** Renders a tag and waits until it has slid to the edge. */
async function show(tag: Partial<ComponentProps<typeof EdgeTag>>) {
  const path = { x: 0, y: 0, degrees: 0 }
  const all = createElement(EdgeTag, { ...look, path, edge: 'left', onOpen() {}, ...tag })
  await render(createElement(View, { key: Math.random(), style: { flex: 1 } }, all))
  await waitForAnimations()
}

test('scrolls with the page, and stops below the header', async () => {
  const scrolled = new Animated.Value(0)
  await show({ minTop: 1000, scrolled: { by: scrolled, header: 50 } })
  for (const [offset, shift] of [
    [120, -120],
    [5000, -950],
  ] as const) {
    scrolled.setValue(offset)
    const read = () => Math.round(getTranslateY('Leave') ?? 0)
    await waitUntil(() => read() === shift)
    expect(read()).toBe(shift)
  }
})

test.each(Object.entries(SCREEN_SIZES))(
  'opens after a tap, a long drag or a quick swipe inwards, but not after a short one: %s',
  async (_name, phone) => {
    setScreenSize(phone)
    for (const edge of ['left', 'right'] as const) {
      const inwards = edge === 'left' ? 1 : -1
      const path = { x: screen.width * inwards, y: 0, degrees: 0 }
      for (const [part, isFlick, times] of [
        [0, false, 1],
        [0.6, false, 1],
        [0.4, true, 1],
        [0.15, true, 0],
        [-0.1, true, 0],
      ] as const) {
        const onOpen = jest.fn()
        await show({ edge, path, onOpen, minTop: 100, maxBottom: 400 })
        const { x, y, width } = getFrameOnScreen(
          getAllViews().find(({ props }) => props?.accessibilityLabel === 'Leave')!,
        )
        const half = { x: x + width * (edge === 'left' ? 0.75 : 0.25), y: y + 60 }
        if (part) await drag(half, { by: [part * screen.width * inwards, 5], isFlick })
        else await tap(half)
        await waitForAnimations()
        expect(onOpen).toHaveBeenCalledTimes(times)
      }
    }
  },
)
