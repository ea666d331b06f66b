import { formatAmount } from '@/core/helpers/formats'
import { getLoanPrefixGroup } from '@/core/helpers/loanTypes'
import type { LoanConfirmationDetail } from '@/offer/types'

/** A revolving loan: its amount is a limit, and it has no instalment. */
export const isCreditLine = ({ loanACno }: LoanConfirmationDetail) => getLoanPrefixGroup(loanACno) === 'D'

export const inDollars = (amount: number | string = 0) => `HK$ ${formatAmount(amount)}`

/** The lender writes the instalment with a currency and separators. */
export const instalmentOf = ({ instAmount = '' }: LoanConfirmationDetail) =>
  inDollars(instAmount.replace(/^[a-z$\s]+/i, '').replaceAll(',', ''))

/** Under the name of its bank. */
export const bankAccount = (account: string, bankName?: string) =>
  (bankName ? `${bankName}\n` : '') + account.replace(' - ', '-').replace(/^.{3}/, '$&-')
