import { MAX_LOAN_AMOUNT, MIN_LOAN_AMOUNT } from '@/core/tables/choices'

/** Ranges of amounts in Hong Kong dollars. Within each range the steps are equal. */
export type AmountRanges = readonly (readonly [start: number, step: number, end: number])[]

/** Small steps for small amounts, large steps for large amounts. */
export const DEFAULT_THRESHOLD: AmountRanges = [
  [MIN_LOAN_AMOUNT, 1000, 10_000],
  [20_000, 10_000, 1_000_000],
  [1_100_000, 100_000, MAX_LOAN_AMOUNT],
]

/**
 * Returns a list with the loan amount for each position of the slider. Position 0 stands for no amount. The ranges in
 * `threshold` must not share an amount, or the list has it twice.
 */
export const getStepMap = (threshold: AmountRanges): readonly number[] => [
  0,
  ...threshold.flatMap(([start, step, end]) =>
    Array.from({ length: Math.floor((end - start) / step) + 1 }, (_, index) => start + index * step),
  ),
]

/**
 * Returns the slider position whose amount is nearest to `amount`. If two are equally near, returns the lower one.
 * Without an amount, returns 1, the position of the lowest amount.
 */
export function LoanAmountSliderCalcSliderValue(amount?: number | string, threshold = DEFAULT_THRESHOLD) {
  const target = Number(amount)
  if (!target) return 1
  const distances = getStepMap(threshold).map(step => Math.abs(target - step))
  return distances.indexOf(Math.min(...distances))
}
