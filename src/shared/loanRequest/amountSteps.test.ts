import { DEFAULT_THRESHOLD, getStepMap, LoanAmountSliderCalcSliderValue } from './amountSteps'

test('has larger steps for larger amounts', () => {
  const steps = getStepMap(DEFAULT_THRESHOLD)
  expect(steps).toHaveLength(130)
  expect([0, 1, 10, 11, 109, 110, 129].map(position => steps[position])).toEqual([
    0, 1000, 10_000, 20_000, 1_000_000, 1_100_000, 3_000_000,
  ])
  expect(getStepMap([[1000, 400, 2000]])).toEqual([0, 1000, 1400, 1800])
})

test.each([
  [undefined, 1],
  ['', 1],
  [0, 1],
  ['none', 1],
  [500, 0],
  [501, 1],
  [1500, 1],
  [1501, 2],
  ['15000', 10],
  [15_001, 11],
  [25_000, 11],
  [1_050_000, 109],
  [1_050_001, 110],
  [9_999_999, 129],
])('finds the position nearest to the amount %s: %i', (amount, position) => {
  expect(LoanAmountSliderCalcSliderValue(amount)).toBe(position)
})
