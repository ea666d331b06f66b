import { draw, waitUntil, shiftOf } from '@/platform/testing/phoneViews'
import { createElement } from 'react'
import { Animated } from 'react-native'
import SwaTagEnAnimation from '@/assets/animations/SwaTagEnAnimation.json'
import { EdgeTag } from './EdgeTag'

jest.mock('../useIsSeen', () => ({ useIsSeen: () => true }))

test('a tag that went along with the page takes a press where it is drawn', async () => {
  const scrolled = new Animated.Value(0)
  const path = { x: 0, y: 0, degrees: 0 }
  const look = { edge: 'left' as const, source: SwaTagEnAnimation, path, redCircle: {}, whiteCircle: {} }
  await draw(
    createElement(EdgeTag, {
      ...look,
      label: 'Leave',
      below: 1000,
      scrolled: { by: scrolled, header: 50 },
      onOpen() {},
    }),
  )
  // The phone moves the tag to its place by itself.
  await new Promise(rest => setTimeout(rest, 100))
  // Far down it stops under the header.
  for (const [offset, shift] of [
    [120, -120],
    [5000, -950],
  ] as const) {
    scrolled.setValue(offset)
    const read = () => Math.round(shiftOf('Leave') ?? 0)
    await waitUntil(() => read() === shift)
    expect(read()).toBe(shift)
  }
})
