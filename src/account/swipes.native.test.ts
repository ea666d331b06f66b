import { draw } from '@/platform/testing/phoneViews'
import { holdPhone, PHONES, screen } from '@/platform/testing/phoneLayout'
import { holdClock } from '@/platform/testing/phoneMotion'
import { drag } from '@/platform/testing/phoneTouch'
import { createElement } from 'react'
import { View, type ViewProps } from 'react-native'
import { navigationRef } from '@/core/navigation'
import { useDrawerSwipe } from './home/useDrawerSwipe'
import { useSwipe } from './statements/useSwipe'

beforeAll(holdClock)

const act = jest.fn()
beforeEach(() => void jest.spyOn(navigationRef, 'dispatch').mockImplementation(act))

const page = (useHands: () => ViewProps) => () => createElement(View, { ...useHands(), style: { flex: 1 } })
const Statements = page(() => useSwipe('left', act))
const Transactions = page(() => useSwipe('right', act))
const Home = page(() => useDrawerSwipe())

/** From a place on the screen, as a part of its width and height, and so far in parts of its width. */
test.each([
  ['the other list comes with a swipe to the left', Statements, 0.8, 0.5, -0.5, 0.05, 1],
  ['and not with one to the right', Statements, 0.2, 0.5, 0.5, 0.05, 0],
  ['nor with one that scrolls', Statements, 0.8, 0.3, -0.3, 0.5, 0],
  ['the way back is a swipe to the right', Transactions, 0.2, 0.5, 0.5, 0.05, 1],
  ['a small one leads nowhere', Transactions, 0.2, 0.5, 0.15, 0, 0],
  ['the menu is pulled in at the right edge', Home, 0.99, 0.3, -0.2, 0.02, 1],
  ['and not at its lower half', Home, 0.99, 0.7, -0.2, 0.02, 0],
  ['nor from further in', Home, 0.85, 0.3, -0.2, 0.02, 0],
  ['nor by a mere touch', Home, 0.99, 0.3, -0.002, 0, 0],
])('%s', async (_name, Page, x, y, dx, dy, times) => {
  for (const phone of Object.values(PHONES)) {
    act.mockClear()
    holdPhone(phone)
    await draw(createElement(Page))
    const { width, height } = screen
    await drag({ x: x * width, y: y * height }, { by: [dx * width, dy * width], isFlick: true })
    expect(act).toHaveBeenCalledTimes(times)
  }
})
