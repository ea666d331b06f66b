import { repaymentTermsDropDown } from '@/core/tables/choices'

type Amount = number | ''

const LONG_TERM = '36'
const shortTerms = repaymentTermsDropDown.filter(({ value }) => value !== LONG_TERM)

/** Only loans of HK$80,000 or more can be repaid over 36 months. */
const isLarge = (amount?: Amount) => Number(amount) >= 80_000

/** Returns the repayment terms that are available for a loan amount in HK$. */
export const getRepaymentTerms = (amount?: Amount) => (isLarge(amount) ? repaymentTermsDropDown : shortTerms)

/**
 * Returns the chosen term or, if that is 36 months and the amount is too small for it, 24 months. The form keeps the
 * choice of 36 months, so it counts again once a larger amount is typed.
 */
export const limitTermToAmount = (chosen: string | undefined, amount?: Amount) =>
  chosen === LONG_TERM && !isLarge(amount) ? '24' : chosen
