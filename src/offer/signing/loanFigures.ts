import { formatDollars } from '@/core/helpers/formats'
import { getLoanPrefixGroup } from '@/core/helpers/loanTypes'
import type { RawNumber } from '@/core/shapes'
import type { LoanConfirmationDetail } from './types'

/** Returns whether a loan is a revolving one. Its amount is a credit limit, and it has no instalment. */
export const isCreditLine = ({ loanACno }: LoanConfirmationDetail) => getLoanPrefixGroup(loanACno) === 'D'

/**
 * Parses an amount that may have a currency and thousands separators, such as "HK$1,234.50". Returns NaN if there is
 * none.
 */
export const parseAmount = (written: RawNumber = '') =>
  Number(
    String(written)
      .replace(/^[a-z$\s]+/i, '')
      .replaceAll(',', '') || NaN,
  )
/** Formats the monthly instalment in whole dollars. Returns "N/A" if it is missing. */
export const formatInstalment = ({ instAmount }: LoanConfirmationDetail) => formatDollars(parseAmount(instAmount), 0)

/** Returns the figure followed by its unit, or '' if the figure is missing. */
export const formatWithUnit = (figure: number | string | null | undefined, unit: string) =>
  figure === null || figure === undefined ? '' : figure + unit

/** Formats a bank account, such as "123-456789012". The bank's name, if there is one, is on the line above. */
export const bankAccount = (account: string, bankName?: string) =>
  (bankName ? `${bankName}\n` : '') + account.replace(' - ', '-').replace(/^.{3}/, '$&-')
