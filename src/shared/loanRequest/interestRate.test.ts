import { lender } from '@/core/gateway/testing/localGateway'
import { calculateMonthlyInstalment } from '@/core/helpers/instalment'
import { getInterestRate } from './interestRate'

const path = '/ovfmobilegateway/api/preapproval/getInterestRate'
const answer = (data: unknown, status = 200) => ({ body: { status: { status }, data } })

async function askForRate() {
  const rate = await getInterestRate(50_000, 12)
  return rate.outcome === 'good' ? rate.data : undefined
}

test('treats an answer without a rate as a failure, and not as a rate of 0', async () => {
  expect(await askForRate()).toBeGreaterThan(0)
  for (const [reply, rate] of [
    [answer(0), 0],
    [answer('1.2'), 1.2],
    [answer(null), undefined],
    [answer(''), undefined],
    [answer(undefined), undefined],
    [answer(1, 500), undefined],
  ] as const) {
    lender.switches.splice(0, Infinity, { path, ...reply })
    expect(await askForRate()).toBe(rate)
  }
})

test.each([
  { amount: 12_000, months: 12, rate: 1, instalment: 1066 },
  { amount: 50_000, months: 24, rate: 1.25, instalment: 2424 },
  { amount: 1000, months: 6, rate: 0, instalment: 167 },
])(
  'calculates the instalment for $amount dollars over $months months at $rate % a month',
  ({ amount, months, rate, instalment }) => {
    expect(calculateMonthlyInstalment(amount, months, rate)).toBe(instalment)
  },
)
