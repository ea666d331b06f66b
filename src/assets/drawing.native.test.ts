import { draw, everyView } from '@/platform/testing/phoneViews'
import { holdPhone, placeOf, screen } from '@/platform/testing/phoneLayout'
import { createElement } from 'react'
import { HomeRising } from './pictures/HomeRising'

test('a picture as wide as the screen leaves no gap at its side', async () => {
  // The width is 411.43 points.
  holdPhone([1080, 2400, 2.625])
  await draw(createElement(HomeRising, { width: screen.width, height: screen.height }))
  expect(placeOf(everyView().find(({ name }) => name.startsWith('RNSVGSvg'))!).width).toBeGreaterThanOrEqual(screen.width)
})
