import { formatAmount } from '@/core/helpers/formats'
import type { ZolvaAccount } from '@/core/records/accountHolder'

/** In place of an amount that nobody else should see. */
const MASK = '------'
export const UNKNOWN = 'N/A'

/** What the lender has not told is no 0. */
export type Credit = { available?: number; limit?: number }

export function creditOf(account: ZolvaAccount | null): Credit {
  const { availableCreditLimit, creditLimit } = account?.balanceModel ?? {}
  return { available: availableCreditLimit ?? undefined, limit: creditLimit ?? undefined }
}

/** An amount for its owner's eyes. */
export const writeCredit = (
  amount: number | undefined,
  isShown: boolean,
  write: (amount: number) => string = formatAmount,
) => (isShown ? (amount === undefined ? UNKNOWN : write(amount)) : MASK)

/** How much of the credit limit is left, from 0 to 1. */
export const creditShare = ({ available = 0, limit = 0 }: Credit) =>
  limit > 0 ? Math.min(1, Math.max(0, available / limit)) : 0
