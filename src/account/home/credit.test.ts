import type { ZolvaAccount } from '@/core/records/accountHolder'
import { creditOf, creditShare } from './credit'

test.each([
  [{ availableCreditLimit: 5000, creditLimit: 20_000 }, 0.25],
  [{ availableCreditLimit: 25_000, creditLimit: 20_000 }, 1],
  [{ availableCreditLimit: -300, creditLimit: 20_000 }, 0],
  [{ availableCreditLimit: 5000, creditLimit: 0 }, 0],
  [{ availableCreditLimit: null, creditLimit: null }, 0],
  [undefined, 0],
])('of %j the share %d is left', (balanceModel, share) => {
  const account: ZolvaAccount = { account: '10080000001', accountStatus: 'NORMAL', balanceModel }
  expect(creditShare(creditOf(account))).toBe(share)
})
