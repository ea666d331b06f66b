import { formatDollars } from '@/core/helpers/formats'
import { getLoanPrefixGroup } from '@/core/helpers/loanTypes'
import type { RawNumber } from '@/core/shapes'
import type { LoanConfirmationDetail } from './types'

/** Returns whether a loan is a revolving one. Its amount is a credit limit, and it has no instalment. */
export const isCreditLine = ({ loanACno }: LoanConfirmationDetail) => getLoanPrefixGroup(loanACno) === 'D'

/**
 * Converts an amount to a number. The amount may have a currency and thousands separators, such as "HK$1,234.50".
 * Returns NaN if it is missing or no number.
 */
export const parseAmount = (written: RawNumber = '') =>
  Number(
    String(written)
      .replace(/^[a-z$\s]+/i, '')
      .replaceAll(',', '') || NaN,
  )
/** Formats the monthly instalment in whole dollars. Returns "N/A" if it is missing. */
export const formatInstalment = ({ instAmount }: LoanConfirmationDetail) => formatDollars(parseAmount(instAmount), 0)

/** Joins a figure and its unit without a space, such as "5%". Returns '' if the figure is null or undefined. */
export const formatWithUnit = (figure: number | string | null | undefined, unit: string) =>
  figure === null || figure === undefined ? '' : figure + unit

/**
 * Formats a bank account for display: "123456 - 789012" becomes "123-456-789012". The first three digits are the bank
 * code. Puts the bank's name on a line above, if there is one.
 */
export const bankAccount = (account: string, bankName?: string) =>
  (bankName ? `${bankName}\n` : '') + account.replace(' - ', '-').replace(/^.{3}/, '$&-')
