import { repaymentTermsDropDown } from '@/core/tables/choices'

type Amount = number | ''

const LONG_TERM = '36'
const shortTerms = repaymentTermsDropDown.filter(({ value }) => value !== LONG_TERM)

/** Only larger loans may take three years. */
const isLarge = (amount?: Amount) => Number(amount) >= 80_000

export const termsFor = (amount?: Amount) => (isLarge(amount) ? repaymentTermsDropDown : shortTerms)

/**
 * For as long as the chosen term isn't offered for the amount, the longest that is stands in for it. Whoever types another
 * amount passes small ones, and keeps what they chose.
 */
export const nearestTerm = (chosen: string | undefined, amount?: Amount) =>
  chosen === LONG_TERM && !isLarge(amount) ? '24' : chosen
