import { render, getAllViews } from '@/platform/testing/renderer'
import { setScreenSize, getFrameOnScreen, screen } from '@/platform/testing/layout'
import { createElement } from 'react'
import { HomeRising } from './pictures/HomeRising'

test('a picture as wide as the screen leaves no gap at its side', async () => {
  // The width is 411.43 points.
  setScreenSize([1080, 2400, 2.625])
  await render(createElement(HomeRising, { width: screen.width, height: screen.height }))
  expect(getFrameOnScreen(getAllViews().find(({ name }) => name.startsWith('RNSVGSvg'))!).width).toBeGreaterThanOrEqual(screen.width)
})
