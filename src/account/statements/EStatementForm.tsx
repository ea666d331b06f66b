/*
 * Turns the statement dates in the store into a list grouped by year, and asks for the PDF of the
 * row that is pressed. Until the dates have come, a placeholder stands in; a finished answer
 * without dates gives a message instead.
 */
import { memo, useMemo } from 'react'
import {
  activeAccountSelector,
  eStatementSelector,
  getEStatementData,
  getZolvaStatementDate,
  missingListsSelector,
} from '@/account/zolvaSlice'
import { ChevronRightIcon } from '@/assets/icons/ChevronRightIcon'
import { DocumentIcon } from '@/assets/icons/DocumentIcon'
import { store, useAppSelector } from '@/core/store'
import { useTexts } from '@/i18n/translator'
import { EmptyListMessage } from '@/account/EmptyListMessage'
import { COLORS } from '@/ui/colors'
import { useIcons } from '@/ui/dimensions'
import { DebouncedPressable } from '@/ui/press/DebouncedPressable'
import { ListPlaceholder } from './ListPlaceholder'
import { DatedListRow } from './DatedListRow'
import { GroupedList } from './GroupedList'
import { groupDatesByYear, formatMonth } from './groups'
import { useLoadAccountList } from './useLoadAccountList'

/** Shows the list of monthly statements. Each opens as a PDF. */
export function EStatementForm() {
  const t = useTexts()
  const statement = useAppSelector(eStatementSelector)
  // Customers who have only instalment loans get no statements.
  const hasAccount = !!useAppSelector(activeAccountSelector)
  const isMissing = useAppSelector(missingListsSelector).statement
  // The hook takes the action that requests the dates and returns the function that the Retry
  // button calls.
  const askAgain = useLoadAccountList(getZolvaStatementDate)
  // Keeps the same array until the statement changes, so `GroupedList` needn't compute its row
  // positions again at each render.
  const years = useMemo(() => groupDatesByYear(statement?.statementDates), [statement])
  // Without an account no list is awaited, so the placeholder is skipped and the empty message can
  // appear below.
  if (!statement && hasAccount) return <ListPlaceholder isMissing={isMissing} onRetry={askAgain} />
  if (!years.length) return <EmptyListMessage message={t('zolva:eStatement_no_transaction')} />
  return <GroupedList groups={years} getHeading={year => year} hasGaps renderRow={date => <Statement date={date} />} />
}

/**
 * `memo` spares a row from rendering again with the list while its date is the same.
 */
const Statement = memo(function Statement({ date }: { date: string }) {
  const t = useTexts()
  const { BUTTON_ICON_SIZE } = useIcons()
  return (
    <DebouncedPressable onPress={() => store.dispatch(getEStatementData(date))}>
      <DatedListRow
        Icon={DocumentIcon}
        title={formatMonth(date, t)}
        date={date}
        end={<ChevronRightIcon {...BUTTON_ICON_SIZE} color={COLORS.gray_600} />}
      />
    </DebouncedPressable>
  )
})
