import { render } from '@/platform/testing/renderer'
import { stopClock, advanceTime } from '@/platform/testing/timeAndAnimations'
import { createElement } from 'react'
import { Provider } from 'react-redux'
import type * as Shapes from '@/assets/shapes'
import { store } from '@/core/store'
import { CreditGauge } from './CreditGauge'

let mockFilled = 0
jest.mock('@/assets/shapes', () => ({
  ...jest.requireActual<typeof Shapes>('@/assets/shapes'),
  Path({ strokeDasharray = '' }: { strokeDasharray?: string }) {
    mockFilled = parseFloat(strokeDasharray) || mockFilled
  },
}))

test('the ring fills to the available share of the credit limit, even on a slow phone', async () => {
  stopClock()
  const tick = globalThis.setInterval
  // A slow phone draws only ten times a second.
  jest.spyOn(globalThis, 'setInterval').mockImplementation(act => tick(act, 100))
  const children = createElement(CreditGauge, { available: 60_000, limit: 80_000 })
  await render(createElement(Provider, { store, children }))
  await advanceTime(2000)
  expect(mockFilled).toBeCloseTo(Math.PI * 100 * 0.75)
})
