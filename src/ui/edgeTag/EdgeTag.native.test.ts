import { draw, shiftOf } from '@/platform/testing/phoneViews'
import { createElement } from 'react'
import { Animated } from 'react-native'
import SwaTagEnAnimation from '@/assets/animations/SwaTagEnAnimation.json'
import { EdgeTag } from './EdgeTag'

jest.mock('../useIsSeen', () => ({ useIsSeen: () => true }))

test('a tag that went along with the page takes a press where it is drawn', async () => {
  const scrolled = new Animated.Value(0)
  const path = { x: 0, y: 0, degrees: 0 }
  const look = { edge: 'left' as const, source: SwaTagEnAnimation, path, redCircle: {}, whiteCircle: {} }
  await draw(createElement(EdgeTag, { ...look, label: 'Leave', scrolled, onOpen() {} }))
  // The phone moves the tag to its place by itself.
  await new Promise(rest => setTimeout(rest, 100))
  scrolled.setValue(120)
  for (let tries = 0; !shiftOf('Leave') && tries < 100; tries++) await new Promise(go => setTimeout(go, 20))
  expect(shiftOf('Leave')).toBe(-120)
})
