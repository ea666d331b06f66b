import type { TransactionRecord } from '@/account/statements/statementService'
import type { ZolvaAccount } from '@/core/records/accountHolder'
import { dayOf, monthsAfter } from './time'

const DAY = 86_400_000

/** What has moved on an account. */
export type Move = Required<TransactionRecord>

/** What the lender calls the moves of an account. */
export const IN_CHINESE: Record<string, string> = {
  'Fund Transfer': '資金轉賬',
  Repayment: '還款',
  'Annual Fee': '年費',
}

const REPAYMENTS = 6
const REPAID = 1000
/** Whoever has had a loan for so long uses it every other day. */
const MANY_YEARS = 4000 * DAY
const STATEMENTS = 24

export const drawnOn = (time: number, amount: number): Move => ({
  transactionDate: dayOf(time),
  transactionDecription: 'Fund Transfer',
  creditAmount: 0,
  debitAmount: amount,
  totalAmount: amount,
  transactionCode: 'DD',
})

const repaid = (time: number): Move => ({
  transactionDate: dayOf(time),
  transactionDecription: 'Repayment',
  creditAmount: REPAID,
  debitAmount: 0,
  totalAmount: REPAID,
  transactionCode: 'RP',
})

const annualFee = (time: number): Move => ({
  transactionDate: dayOf(time),
  transactionDecription: 'Annual Fee',
  creditAmount: 0,
  debitAmount: 0,
  totalAmount: 300,
  transactionCode: 'AF',
})

function movesOfManyYears(now: number) {
  const kinds = [drawnOn, repaid]
  return Array.from({ length: MANY_YEARS / DAY / 2 }, (_, index) => {
    const time = now - 2 * index * DAY
    return index % 180 === 4 ? annualFee(time) : kinds[index % 2]!(time, REPAID)
  })
}

/** How an account came to its balance, the latest first: drawn once, and paid back a little each month since. */
export function newLedger({ effectBy, balanceModel }: ZolvaAccount, now: number): Move[] {
  if (!effectBy) return []
  if (now - Date.parse(effectBy) >= MANY_YEARS) return movesOfManyYears(now)
  const repayments = Array.from({ length: REPAYMENTS }, (_, months) => repaid(now - (18 + 30 * months) * DAY))
  return [...repayments, drawnOn(now - 200 * DAY, (balanceModel?.balance ?? 0) + REPAYMENTS * REPAID)]
}

/** The days of the monthly statements, the latest first. */
export function statementDatesOf({ effectBy }: ZolvaAccount, now: number) {
  if (!effectBy) return []
  const [first, today] = [dayOf(Date.parse(effectBy)), dayOf(now)]
  const ofThisMonth = `${today.slice(0, 7)}-20`
  return Array.from({ length: STATEMENTS }, (_, months) => monthsAfter(ofThisMonth, -months)).filter(
    day => day >= first && day <= today,
  )
}

/** What a statement tells: whatever has moved since the one before. */
export const movedUntil = (statement: string, ledger: Move[]) =>
  ledger.filter(({ transactionDate: day }) => day > monthsAfter(statement, -1) && day <= statement)
