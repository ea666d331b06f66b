import { render } from '@/platform/testing/renderer'
import { setScreenSize, SCREEN_SIZES, screen } from '@/platform/testing/layout'
import { stopClock } from '@/platform/testing/timeAndAnimations'
import { drag } from '@/platform/testing/fingers'
import { createElement } from 'react'
import { View, type ViewProps } from 'react-native'
import { navigationRef } from '@/core/navigation'
import { useDrawerSwipe } from './home/useDrawerSwipe'
import { useHorizontalSwipe } from './statements/useHorizontalSwipe'

beforeAll(stopClock)

const act = jest.fn()
beforeEach(() => void jest.spyOn(navigationRef, 'dispatch').mockImplementation(act))

const page = (useHands: () => ViewProps) => () => createElement(View, { ...useHands(), style: { flex: 1 } })
const Statements = page(() => useHorizontalSwipe('left', act))
const Transactions = page(() => useHorizontalSwipe('right', act))
const Home = page(() => useDrawerSwipe())

/**
 * `x` and `y` are the start, as shares of the screen's width and height. `dx` and `dy` are the movement, as shares of
 * its width.
 */
test.each([
  ['a swipe to the left opens the other list', Statements, 0.8, 0.5, -0.5, 0.05, 1],
  ["a swipe to the right doesn't open it", Statements, 0.2, 0.5, 0.5, 0.05, 0],
  ["a mostly vertical swipe doesn't open it", Statements, 0.8, 0.3, -0.3, 0.5, 0],
  ['a swipe to the right leads back', Transactions, 0.2, 0.5, 0.5, 0.05, 1],
  ['a short swipe does nothing', Transactions, 0.2, 0.5, 0.15, 0, 0],
  ['a swipe from the right edge opens the drawer', Home, 0.99, 0.3, -0.2, 0.02, 1],
  ["a swipe from the lower half of the edge doesn't open the drawer", Home, 0.99, 0.7, -0.2, 0.02, 0],
  ["a swipe that begins away from the edge doesn't open the drawer", Home, 0.85, 0.3, -0.2, 0.02, 0],
  ["a touch without movement doesn't open the drawer", Home, 0.99, 0.3, -0.002, 0, 0],
])('%s', async (_name, Page, x, y, dx, dy, times) => {
  for (const phone of Object.values(SCREEN_SIZES)) {
    act.mockClear()
    setScreenSize(phone)
    await render(createElement(Page))
    const { width, height } = screen
    await drag({ x: x * width, y: y * height }, { by: [dx * width, dy * width], isFlick: true })
    expect(act).toHaveBeenCalledTimes(times)
  }
})
