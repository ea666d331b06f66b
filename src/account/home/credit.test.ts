import type { ZolvaAccount } from '@/core/records/accountHolder'
import { getAccountCredit, getAvailableShare, formatCreditAmount } from './credit'

test.each([
  [{ availableCreditLimit: 5000, creditLimit: 20_000 }, 0.25],
  [{ availableCreditLimit: 25_000, creditLimit: 20_000 }, 1],
  [{ availableCreditLimit: -300, creditLimit: 20_000 }, 0],
  [{ availableCreditLimit: 5000, creditLimit: 0 }, 0],
  [{ availableCreditLimit: null, creditLimit: null }, 0],
  [undefined, 0],
])('with %j the available share is %d', (balanceModel, share) => {
  const account: ZolvaAccount = { account: '10080000001', accountStatus: 'NORMAL', balanceModel }
  expect(getAvailableShare(getAccountCredit(account))).toBe(share)
})

test('an unknown amount is shown as N/A, not as 0, and a hidden one as a mask', () => {
  const { available, limit } = getAccountCredit({
    account: '1',
    accountStatus: 'NORMAL',
    balanceModel: { creditLimit: 0 },
  })
  expect([available, limit].map(amount => formatCreditAmount(amount, true))).toEqual(['N/A', '0'])
  expect([undefined, 80_000].map(amount => formatCreditAmount(amount, false))).toEqual(['------', '------'])
})
