import { draw } from '@/platform/testing/phoneViews'
import { holdPhone, PHONES, screen } from '@/platform/testing/phoneLayout'
import { holdClock, untilStill } from '@/platform/testing/phoneMotion'
import { drag, tapOn } from '@/platform/testing/phoneTouch'
import { createElement } from 'react'
import { Pressable } from 'react-native'
import { Carousel } from './Carousel'

beforeAll(holdClock)

test.each(Object.entries(PHONES))(
  'a finger turns pages, and presses the one that it sees: %s',
  async (_name, phone) => {
    holdPhone(phone)
    const press = jest.fn()
    const renderItem = ({ item }: { item: string }) =>
      createElement(Pressable, { style: { height: 100 }, onPress: () => press(item) })
    for (const [loop, seen] of [
      [true, 'BCBACAB'],
      [false, 'BCBAABC'],
    ] as const) {
      const look = { loop, autoplay: false, enableMomentum: true, itemWidth: Math.round(screen.width * 0.85) }
      await draw(createElement(Carousel<string>, { key: String(loop), data: ['A', 'B', 'C'], ...look, renderItem }))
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
        await untilStill()
        await tapOn({ x: screen.width / 2, y: 50 })
      }
      expect(press.mock.calls.splice(0).join('')).toBe(seen)
    }
  },
)
