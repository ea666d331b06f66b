import { formatAmount } from '@/core/helpers/formats'
import type { ZolvaAccount } from '@/core/records/accountHolder'

/** Shown in place of an amount that the customer has hidden. */
const MASK = '------'
/** Shown in place of an amount that the lender hasn't sent. */
export const UNKNOWN_AMOUNT = 'N/A'

/** The available credit and the credit limit, in Hong Kong dollars. A missing amount is unknown, not 0. */
export type Credit = { available?: number; limit?: number }

/** Returns the available credit and the credit limit of an account. */
export function creditOf(account: ZolvaAccount | null): Credit {
  const { availableCreditLimit, creditLimit } = account?.balanceModel ?? {}
  return { available: availableCreditLimit ?? undefined, limit: creditLimit ?? undefined }
}

/** Returns the formatted amount, "N/A" if it is unknown, or a mask if `isShown` is false. */
export const formatCredit = (
  amount: number | undefined,
  isShown: boolean,
  format: (amount: number) => string = formatAmount,
) => (isShown ? (amount === undefined ? UNKNOWN_AMOUNT : format(amount)) : MASK)

/** Returns which share of the credit limit is available, from 0 to 1. 0 if an amount is unknown. */
export const availableShare = ({ available = 0, limit = 0 }: Credit) =>
  limit > 0 ? Math.min(1, Math.max(0, available / limit)) : 0
