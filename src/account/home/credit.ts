import type { ZolvaAccount } from '@/core/records/accountHolder'

/** In place of an amount that nobody else should see. */
export const MASK = '------'

/** How much of the credit limit is left, from 0 to 1. */
export function creditShare({ availableCreditLimit = 0, creditLimit = 0 }: NonNullable<ZolvaAccount['balanceModel']>) {
  return creditLimit > 0 ? Math.min(1, Math.max(0, availableCreditLimit / creditLimit)) : 0
}
