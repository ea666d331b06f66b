import { formatAmount } from '@/core/helpers/formats'
import type { ZolvaAccount } from '@/core/records/accountHolder'

/** Shown in place of an amount that the customer has hidden. */
const MASK = '------'
/** Shown in place of an amount that the lender hasn't sent. */
export const UNKNOWN_AMOUNT = 'N/A'

/** The available credit and the credit limit, in Hong Kong dollars. A missing amount is unknown, not 0. */
export type AccountCredit = { available?: number; limit?: number }

/**
 * Returns the available credit (`available`) and the credit limit (`limit`) of an account. An amount that the lender
 * hasn't sent is undefined. Without an account, both amounts are undefined.
 */
export function getAccountCredit(account: ZolvaAccount | null): AccountCredit {
  const { availableCreditLimit, creditLimit } = account?.balanceModel ?? {}
  return { available: availableCreditLimit ?? undefined, limit: creditLimit ?? undefined }
}

/**
 * Returns dashes if `isShown` is false. Otherwise returns the amount as a text, or "N/A" if it is undefined. `format`
 * turns the amount into a text.
 */
export const formatCreditAmount = (
  amount: number | undefined,
  isShown: boolean,
  format: (amount: number) => string = formatAmount,
) => (isShown ? (amount === undefined ? UNKNOWN_AMOUNT : format(amount)) : MASK)

/** Returns which share of the credit limit is available, from 0 to 1. 0 if an amount is unknown. */
export const getAvailableShare = ({ available = 0, limit = 0 }: AccountCredit) =>
  limit > 0 ? Math.min(1, Math.max(0, available / limit)) : 0
