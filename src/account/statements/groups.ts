import { formatAmount } from '@/core/helpers/formats'
import type { TextKey, Translate } from '@/i18n/translator'
import type { TransactionRecord } from './statementService'

/** Rows of the same year or month. `title` is that year or month. */
export type ListGroup<Row> = { title: string; data: Row[] }

type List<Row> = readonly Row[] | undefined

/** Groups the rows by title, in the order in which the titles first occur. */
function group<Row>(rows: List<Row>, titleOf: (row: Row) => string): ListGroup<Row>[] {
  const groups = new Map<string, Row[]>()
  for (const row of rows ?? []) {
    const title = titleOf(row)
    const data = groups.get(title)
    if (data) data.push(row)
    else groups.set(title, [row])
  }
  return [...groups].map(([title, data]) => ({ title, data }))
}

/**
 * Groups the dates by year, which is the `title` of each group. The latest year comes first. Within a year the dates
 * keep their order.
 */
export const groupDatesByYear = (dates: List<string>) =>
  group(dates, date => date.slice(0, 4)).sort((one, other) => Number(other.title) - Number(one.title))

/**
 * Groups the transactions by month. The `title` of each group is the month as YYYY-MM. Months and transactions keep the
 * lender's order.
 */
export const convertTransactionFormat = (records: List<TransactionRecord>) =>
  group(records, ({ transactionDate }) => transactionDate.slice(0, 7))

const MONTHS: readonly TextKey[] = [
  'zolva:january',
  'zolva:february',
  'zolva:march',
  'zolva:april',
  'zolva:may',
  'zolva:june',
  'zolva:july',
  'zolva:august',
  'zolva:september',
  'zolva:october',
  'zolva:november',
  'zolva:december',
]

/**
 * Returns the translated name of the month and the year, such as "December 2022". `date` must begin with YYYY-MM. If
 * the month is invalid, returns `date` unchanged.
 */
export function formatMonth(date: string, t: Translate) {
  const month = MONTHS[Number(date.slice(5, 7)) - 1]
  return month ? `${t(month)} ${date.slice(0, 4)}` : date
}

const ANNUAL_FEE = 'AF'

/**
 * Returns a transaction's amount with its sign, such as "-$1,000". Repayments are positive. Transfers and the annual
 * fee are negative. Returns "N/A" if the amount is missing or 0, or if its sign is unknown.
 */
export function formatTransactionAmount(record: TransactionRecord) {
  const { creditAmount = 0, debitAmount = 0, totalAmount = 0, transactionCode } = record
  if (creditAmount > 0) return `+$${formatAmount(creditAmount)}`
  if (debitAmount > 0) return `-$${formatAmount(debitAmount)}`
  return totalAmount > 0 && transactionCode === ANNUAL_FEE ? `-$${formatAmount(totalAmount)}` : 'N/A'
}
