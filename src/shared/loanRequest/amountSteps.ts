import { MAX_LOAN_AMOUNT, MIN_LOAN_AMOUNT } from '@/core/tables/choices'

/** Rows of amounts at even distances, in Hong Kong dollars. */
export type Threshold = readonly (readonly [start: number, step: number, end: number])[]

/** Fine steps for small amounts, coarse ones for large amounts. */
export const DEFAULT_THRESHOLD: Threshold = [
  [MIN_LOAN_AMOUNT, 1000, 10_000],
  [20_000, 10_000, 1_000_000],
  [1_100_000, 100_000, MAX_LOAN_AMOUNT],
]

/** The amount at each position of a dial. The first position is none: 0. */
export const getStepMap = (threshold: Threshold): readonly number[] => [
  0,
  ...threshold.flatMap(([start, step, end]) =>
    Array.from({ length: Math.floor((end - start) / step) + 1 }, (_, index) => start + index * step),
  ),
]

/** The position nearest to an amount. Half way between two it is the lower one. */
export function LoanAmountSliderCalcSliderValue(amount?: number | string, threshold = DEFAULT_THRESHOLD) {
  const wanted = Number(amount)
  if (!wanted) return 1
  const distances = getStepMap(threshold).map(step => Math.abs(wanted - step))
  return distances.indexOf(Math.min(...distances))
}
