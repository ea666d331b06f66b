import { shiftOf } from '@/platform/testing/phoneViews'
import { createElement } from 'react'
import { Animated, AppRegistry } from 'react-native'
import SwaTagEnAnimation from '@/assets/animations/SwaTagEnAnimation.json'
import { EdgeTag } from './EdgeTag'

jest.mock('../useIsSeen', () => ({ useIsSeen: () => true }))

test('a tag that went along with the page takes a press where it is drawn', async () => {
  const scrolled = new Animated.Value(0)
  const path = { x: 0, y: 0, degrees: 0 }
  const look = { edge: 'left' as const, source: SwaTagEnAnimation, path, redCircle: {}, whiteCircle: {} }
  const tag = () => createElement(EdgeTag, { ...look, label: 'Leave', scrolled, onOpen() {} })
  AppRegistry.registerComponent('Tag', () => tag)
  AppRegistry.runApplication('Tag', { rootTag: 1, initialProps: {} })
  await new Promise(come => setTimeout(come, 500))
  scrolled.setValue(120)
  await new Promise(drawn => setTimeout(drawn, 100))
  expect(shiftOf(1, 'Leave')).toBe(-120)
})
