import type { TransactionRecord } from '@/account/statements/statementService'
import type { ZolvaAccount } from '@/core/records/accountHolder'
import { formatDay, addMonths } from './time'

const DAY = 86_400_000

/** A transaction of a loan account. */
export type Transaction = Required<TransactionRecord>

/** Chinese versions of the English descriptions. */
export const CHINESE_DESCRIPTIONS: Record<string, string> = {
  'Fund Transfer': '資金轉賬',
  Repayment: '還款',
  'Annual Fee': '年費',
}

const REPAYMENT_COUNT = 6
const REPAYMENT_AMOUNT = 1000
/** How long ago the invented withdrawal was. Younger accounts have no invented transactions. */
const WITHDRAWN_MS = 200 * DAY
/** Accounts of at least this age have a transaction every other day, to test long lists. */
const LONG_TIME_MS = 4000 * DAY
const MAX_STATEMENTS = 24

/** Creates the transaction record of a withdrawal from a revolving loan. `time` is in milliseconds, `amount` in HK$. */
export const newWithdrawal = (time: number, amount: number): Transaction => ({
  transactionDate: formatDay(time),
  transactionDecription: 'Fund Transfer',
  creditAmount: 0,
  debitAmount: amount,
  totalAmount: amount,
  transactionCode: 'DD',
})

const newRepayment = (time: number): Transaction => ({
  transactionDate: formatDay(time),
  transactionDecription: 'Repayment',
  creditAmount: REPAYMENT_AMOUNT,
  debitAmount: 0,
  totalAmount: REPAYMENT_AMOUNT,
  transactionCode: 'RP',
})

const newAnnualFee = (time: number): Transaction => ({
  transactionDate: formatDay(time),
  transactionDecription: 'Annual Fee',
  creditAmount: 0,
  debitAmount: 0,
  totalAmount: 300,
  transactionCode: 'AF',
})

function newLongLedger(now: number) {
  const kinds = [newWithdrawal, newRepayment]
  return Array.from({ length: LONG_TIME_MS / DAY / 2 }, (_, index) => {
    const time = now - 2 * index * DAY
    return index % 180 === 4 ? newAnnualFee(time) : kinds[index % 2]!(time, REPAYMENT_AMOUNT)
  })
}

/**
 * Invents the past transactions of an account, the latest first.
 * - If the account was activated (`effectBy`) less than 200 days ago, or not at all, there are none.
 * - If it was activated at least 4,000 days ago, there are 2,000. They don't fit the balance.
 * - Otherwise there are a withdrawal 200 days ago and six later repayments, which result in the current balance.
 */
export function createTransactionHistory({ effectBy, balanceModel }: ZolvaAccount, now: number): Transaction[] {
  const age = effectBy ? now - Date.parse(effectBy) : 0
  if (age < WITHDRAWN_MS) return []
  if (age >= LONG_TIME_MS) return newLongLedger(now)
  const repayments = Array.from({ length: REPAYMENT_COUNT }, (_, months) =>
    newRepayment(now - (18 + 30 * months) * DAY),
  )
  return [
    ...repayments,
    newWithdrawal(now - WITHDRAWN_MS, (balanceModel?.balance ?? 0) + REPAYMENT_COUNT * REPAYMENT_AMOUNT),
  ]
}

/**
 * Returns the dates of an account's monthly statements, such as "2024-05-20", the latest first. There is one on each
 * 20th since the activation (`effectBy`), for at most two years. An account that isn't activated has none.
 */
export function listStatementDates({ effectBy }: ZolvaAccount, now: number) {
  if (!effectBy) return []
  const [first, today] = [formatDay(Date.parse(effectBy)), formatDay(now)]
  const ofThisMonth = `${today.slice(0, 7)}-20`
  return Array.from({ length: MAX_STATEMENTS }, (_, months) => addMonths(ofThisMonth, -months)).filter(
    day => day >= first && day <= today,
  )
}

/** Returns the transactions of a monthly statement: from the day after the previous statement up to `statementDate`. */
export const listStatementTransactions = (statementDate: string, ledger: Transaction[]) =>
  ledger.filter(({ transactionDate: day }) => day > addMonths(statementDate, -1) && day <= statementDate)
