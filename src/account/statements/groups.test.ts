import { i18n } from '@/i18n/translator'
import { convertTransactionFormat, groupDatesByYear, formatMonth, formatTransactionAmount } from './groups'
import type { TransactionRecord } from './statementService'

const record = (change: Partial<TransactionRecord>): TransactionRecord => ({
  transactionDate: '2025-02-03',
  transactionDecription: 'Fund Transfer',
  creditAmount: 0,
  debitAmount: 0,
  totalAmount: 0,
  transactionCode: 'DD',
  ...change,
})

test("groups statements by year, the latest year first, and keeps the lender's order within a year", () => {
  expect(groupDatesByYear(['2018-05-20', '2025-01-20', '2022-11-20', '2025-02-20'])).toEqual([
    { title: '2025', data: ['2025-01-20', '2025-02-20'] },
    { title: '2022', data: ['2022-11-20'] },
    { title: '2018', data: ['2018-05-20'] },
  ])
})

test("groups transactions by month, in the lender's order", () => {
  const [first, second, third] = ['2025-02-03', '2025-03-01', '2025-02-10'].map(transactionDate =>
    record({ transactionDate }),
  )
  expect(convertTransactionFormat([first!, second!, third!])).toEqual([
    { title: '2025-02', data: [first, third] },
    { title: '2025-03', data: [second] },
  ])
})

test.each([undefined, []])('returns no groups for %j', list => {
  expect([groupDatesByYear(list), convertTransactionFormat(list)]).toEqual([[], []])
})

test("returns the month's name in the app's language", () => {
  i18n.changeLanguage('en')
  expect(formatMonth('2022-12-20', i18n.t)).toBe('December 2022')
  i18n.changeLanguage('tc')
  expect(formatMonth('2025-03', i18n.t)).toBe('三月 2025')
})

test.each([
  [{ creditAmount: 99.5 }, '+$100'],
  [{ creditAmount: 1500, debitAmount: 20 }, '+$1,500'],
  [{ debitAmount: 20_000, totalAmount: 5 }, '-$20,000'],
  [{ totalAmount: 1200, transactionCode: 'AF' }, '-$1,200'],
  [{ totalAmount: 1200 }, 'N/A'],
])('shows a transaction with %j as %s', (amounts, text) => {
  expect(formatTransactionAmount(record(amounts))).toBe(text)
})
