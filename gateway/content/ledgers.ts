import type { TransactionRecord } from '@/account/types'
import type { ZolvaAccount } from '@/core/records/accountHolder'

const DAY = 86_400_000
const dayOf = (time: number) => new Date(time).toISOString().slice(0, 10)

const REPAYMENTS = 6
const REPAID = 1000

export const drawnOn = (time: number, amount: number): TransactionRecord => ({
  transactionDate: dayOf(time),
  transactionDecription: 'Fund Transfer',
  creditAmount: 0,
  debitAmount: amount,
  totalAmount: amount,
  transactionCode: 'DD',
})

const repaid = (time: number): TransactionRecord => ({
  transactionDate: dayOf(time),
  transactionDecription: 'Repayment',
  creditAmount: REPAID,
  debitAmount: 0,
  totalAmount: REPAID,
  transactionCode: 'RP',
})

/** How an account came to its balance, the latest first: drawn once, and paid back a little each month since. */
export function newLedger({ effectBy, balanceModel }: ZolvaAccount, now: number): TransactionRecord[] {
  if (!effectBy) return []
  const repayments = Array.from({ length: REPAYMENTS }, (_, months) => repaid(now - (18 + 30 * months) * DAY))
  return [...repayments, drawnOn(now - 200 * DAY, (balanceModel?.balance ?? 0) + REPAYMENTS * REPAID)]
}

/** The days of the monthly statements, the latest first. */
export function statementDatesOf({ effectBy }: ZolvaAccount, now: number) {
  const today = new Date(now)
  return Array.from({ length: 12 }, (_, months) => Date.UTC(today.getUTCFullYear(), today.getUTCMonth() - months, 20))
    .filter(time => !!effectBy && time <= now && time >= Date.parse(effectBy))
    .map(dayOf)
}
