import { formatAmount } from '@/core/helpers/formats'
import type { ZolvaAccount } from '@/core/records/accountHolder'

/** Replaces an amount that the customer has hidden. */
const MASK = '------'
export const UNKNOWN_AMOUNT = 'N/A'

/** A missing amount is unknown, not 0. */
export type Credit = { available?: number; limit?: number }

export function creditOf(account: ZolvaAccount | null): Credit {
  const { availableCreditLimit, creditLimit } = account?.balanceModel ?? {}
  return { available: availableCreditLimit ?? undefined, limit: creditLimit ?? undefined }
}

/** Returns the formatted amount, or a mask if amounts are hidden. */
export const formatCredit = (
  amount: number | undefined,
  isShown: boolean,
  write: (amount: number) => string = formatAmount,
) => (isShown ? (amount === undefined ? UNKNOWN_AMOUNT : write(amount)) : MASK)

/** Returns how much of the credit limit is left, from 0 to 1. */
export const availableShare = ({ available = 0, limit = 0 }: Credit) =>
  limit > 0 ? Math.min(1, Math.max(0, available / limit)) : 0
