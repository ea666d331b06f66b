import type { ZolvaAccount } from '@/core/records/accountHolder'

/** In place of an amount that nobody else should see. */
export const MASK = '------'

export type Credit = { available: number; limit: number }

export function creditOf(account: ZolvaAccount | null): Credit {
  const { availableCreditLimit, creditLimit } = account?.balanceModel ?? {}
  return { available: availableCreditLimit ?? 0, limit: creditLimit ?? 0 }
}

/** How much of the credit limit is left, from 0 to 1. */
export const creditShare = ({ available, limit }: Credit) =>
  limit > 0 ? Math.min(1, Math.max(0, available / limit)) : 0
