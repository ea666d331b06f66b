import { formatAmount } from '@/core/helpers/formats'
import { getLoanPrefixGroup } from '@/core/helpers/loanTypes'
import type { LoanConfirmationDetail } from './types'

/** A revolving loan: its amount is a limit, and it has no instalment. */
export const isCreditLine = ({ loanACno }: LoanConfirmationDetail) => getLoanPrefixGroup(loanACno) === 'D'

export const inDollars = (amount: number | string = 0) => `HK$ ${formatAmount(amount)}`

/** The lender writes the instalment with a currency and separators, and null for one that it doesn't know. */
export const instalmentOf = ({ instAmount }: LoanConfirmationDetail) =>
  inDollars((instAmount ?? '').replace(/^[a-z$\s]+/i, '').replaceAll(',', ''))

/** A figure with its unit. Without the figure the unit says nothing. */
export const withUnit = (figure: number | string | null | undefined, unit: string) =>
  figure === null || figure === undefined ? '' : figure + unit

/** Under the name of its bank. */
export const bankAccount = (account: string, bankName?: string) =>
  (bankName ? `${bankName}\n` : '') + account.replace(' - ', '-').replace(/^.{3}/, '$&-')
