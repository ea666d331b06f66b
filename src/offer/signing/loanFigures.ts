import { formatDollars } from '@/core/helpers/formats'
import { getLoanPrefixGroup } from '@/core/helpers/loanTypes'
import type { RawNumber } from '@/core/shapes'
import type { LoanConfirmationDetail } from './types'

/** A revolving loan: its amount is a limit, and it has no instalment. */
export const isCreditLine = ({ loanACno }: LoanConfirmationDetail) => getLoanPrefixGroup(loanACno) === 'D'

/** The lender writes the instalment with a currency and separators. */
export const numberIn = (written: RawNumber = '') =>
  Number(
    String(written)
      .replace(/^[a-z$\s]+/i, '')
      .replaceAll(',', '') || NaN,
  )
export const instalmentOf = ({ instAmount }: LoanConfirmationDetail) => formatDollars(numberIn(instAmount), 0)

/** A figure with its unit. Without the figure the unit says nothing. */
export const withUnit = (figure: number | string | null | undefined, unit: string) =>
  figure === null || figure === undefined ? '' : figure + unit

/** An account number in the groups that its bank writes, under the bank's name. */
export const bankAccount = (account: string, bankName?: string) =>
  (bankName ? `${bankName}\n` : '') + account.replace(' - ', '-').replace(/^.{3}/, '$&-')
