import { render } from '@/platform/testing/renderer'
import { setScreenSize, SCREEN_SIZES, screen } from '@/platform/testing/layout'
import { stopClock, waitForAnimations } from '@/platform/testing/timeAndAnimations'
import { drag, tap } from '@/platform/testing/fingers'
import { createElement } from 'react'
import { Pressable } from 'react-native'
import { Carousel } from './Carousel'

beforeAll(stopClock)

test.each(Object.entries(SCREEN_SIZES))(
  'a swipe turns the page, and a tap presses the visible one: %s',
  async (_name, phone) => {
    setScreenSize(phone)
    const press = jest.fn()
    const renderItem = ({ item }: { item: string }) =>
      createElement(Pressable, { style: { height: 100 }, onPress: () => press(item) })
    for (const [loop, seen] of [
      [true, 'BCBACAB'],
      [false, 'BCBAABC'],
    ] as const) {
      const look = { loop, autoplay: false, enableMomentum: true, itemWidth: Math.round(screen.width * 0.85) }
      await render(createElement(Carousel<string>, { key: String(loop), data: ['A', 'B', 'C'], ...look, renderItem }))
      for (const [part, isFlick] of [
        [-0.15, true],
        [-0.6, false],
        [0.15, true],
        [0.6, false],
        [0.15, true],
        [-0.15, true],
        [-0.15, true],
      ] as const) {
        await drag({ x: screen.width / 2, y: 50 }, { by: [part * screen.width, 5], isFlick })
        await waitForAnimations()
        await tap({ x: screen.width / 2, y: 50 })
      }
      expect(press.mock.calls.splice(0).join('')).toBe(seen)
    }
  },
)
