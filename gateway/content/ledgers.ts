import type { TransactionRecord } from '@/account/statements/statementService'
import type { ZolvaAccount } from '@/core/records/accountHolder'
import { formatDay, addMonths } from './time'

const DAY = 86_400_000

/** What has moved on an account. */
export type Transaction = Required<TransactionRecord>

/** What the lender calls the moves of an account. */
export const CHINESE_DESCRIPTIONS: Record<string, string> = {
  'Fund Transfer': '資金轉賬',
  Repayment: '還款',
  'Annual Fee': '年費',
}

const REPAYMENT_COUNT = 6
const REPAYMENT_AMOUNT = 1000
/** Whoever has had a loan for so long uses it every other day. */
const LONG_TIME_MS = 4000 * DAY
const MAX_STATEMENTS = 24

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

/** How an account came to its balance, the latest first: drawn once, and paid back a little each month since. */
export function newLedger({ effectBy, balanceModel }: ZolvaAccount, now: number): Transaction[] {
  if (!effectBy) return []
  if (now - Date.parse(effectBy) >= LONG_TIME_MS) return newLongLedger(now)
  const repayments = Array.from({ length: REPAYMENT_COUNT }, (_, months) =>
    newRepayment(now - (18 + 30 * months) * DAY),
  )
  return [
    ...repayments,
    newWithdrawal(now - 200 * DAY, (balanceModel?.balance ?? 0) + REPAYMENT_COUNT * REPAYMENT_AMOUNT),
  ]
}

/** The days of the monthly statements, the latest first. */
export function listStatementDates({ effectBy }: ZolvaAccount, now: number) {
  if (!effectBy) return []
  const [first, today] = [formatDay(Date.parse(effectBy)), formatDay(now)]
  const ofThisMonth = `${today.slice(0, 7)}-20`
  return Array.from({ length: MAX_STATEMENTS }, (_, months) => addMonths(ofThisMonth, -months)).filter(
    day => day >= first && day <= today,
  )
}

/** What a statement tells: whatever has moved since the one before. */
export const listStatementTransactions = (statement: string, ledger: Transaction[]) =>
  ledger.filter(({ transactionDate: day }) => day > addMonths(statement, -1) && day <= statement)
