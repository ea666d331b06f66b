/*
 * Groups the records by month and shows each as a row with its icon, description, date and amount.
 * Without any month, a message takes the place of the list.
 */
import { memo, useMemo } from 'react'
import { MoneyInIcon } from '@/assets/icons/MoneyInIcon'
import { MoneyOutIcon } from '@/assets/icons/MoneyOutIcon'
import { useTexts } from '@/i18n/translator'
import { EmptyListMessage } from '@/account/EmptyListMessage'
import { Text } from '@/ui/Text'
import { DatedListRow } from './DatedListRow'
import { GroupedList } from './GroupedList'
import { convertTransactionFormat, formatMonth, formatTransactionAmount } from './groups'
import type { TransactionRecord } from './statementService'

/** Shows transactions by month. */
export function TransactionList({ data }: { data?: readonly TransactionRecord[] }) {
  const t = useTexts()
  // The groups stay the same array until `data` changes, which lets `GroupedList` keep its
  // computed positions.
  const months = useMemo(() => convertTransactionFormat(data), [data])
  if (!months.length) return <EmptyListMessage message={t('zolva:transaction_no_transaction_records')} />
  return (
    <GroupedList
      groups={months}
      getHeading={month => formatMonth(month, t)}
      renderRow={record => <Transaction record={record} />}
    />
  )
}

/**
 * Only a credit above zero counts as money coming in: a `creditAmount` of 250 gets `MoneyInIcon`,
 * while 0 or none gets `MoneyOutIcon`.
 */
const Transaction = memo(function Transaction({ record }: { record: TransactionRecord }) {
  return (
    <DatedListRow
      Icon={(record.creditAmount ?? 0) > 0 ? MoneyInIcon : MoneyOutIcon}
      title={record.transactionDecription ?? ''}
      date={record.transactionDate}
      end={<Text variant="bold">{formatTransactionAmount(record)}</Text>}
    />
  )
})
