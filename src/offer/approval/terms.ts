import { repaymentTermsDropDown } from '@/core/tables/choices'

/** Only larger loans may take three years. */
const LARGE_AMOUNT = 80_000
const LONG_TERM = '36'
const shortTerms = repaymentTermsDropDown.filter(({ value }) => value !== LONG_TERM)

export const termsFor = (amount: number) => (amount < LARGE_AMOUNT ? shortTerms : repaymentTermsDropDown)

/** A term that isn't offered for the amount gives way to the longest that is. */
export const nearestTerm = (tenor: string | undefined, amount: number) =>
  tenor === LONG_TERM && amount < LARGE_AMOUNT ? '24' : tenor
