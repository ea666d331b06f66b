/*
 * Joins the list of transactions with the button to the statements, the transfer button and the
 * swipe tip. The store decides what fills the middle: the list, or a placeholder with dots or
 * Retry.
 */
import { isSuspended } from '@/account/activeAccount/suspended'
import {
  activeAccountSelector,
  getZolvaTransaction,
  missingListsSelector,
  transactionSelector,
} from '@/account/zolvaSlice'
import { navigate } from '@/core/navigation'
import { useAppSelector } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { useTexts } from '@/i18n/translator'
import { ListPlaceholder } from './ListPlaceholder'
import { EStatementEntry } from './EntryPill'
import { AccountListScreen } from './AccountListScreen'
import { TeachingTip } from './TeachingTip'
import { TransactionFooter } from './TransactionFooter'
import { TransactionList } from './TransactionList'
import { useLoadAccountList } from './useLoadAccountList'

/** Shows the transactions of the active account. */
export function ZolvaTransaction() {
  const t = useTexts('zolva')
  const account = useAppSelector(activeAccountSelector)
  const transactions = useAppSelector(transactionSelector)
  const isMissing = useAppSelector(missingListsSelector).transaction
  // The Retry button calls the function that the hook returns for this same request.
  const askAgain = useLoadAccountList(getZolvaTransaction)
  // The placeholder needs an account whose transactions haven't come; without an account, the list
  // gets no data. The tip mounts only with transactions, so it never lies over a placeholder.
  return (
    <AccountListScreen
      swipeDirection="left"
      onSwipe={() => navigate(ROUTES.ZolvaStatement)}
      footer={<TransactionFooter buttonLabel={t('fund_transfer_button')} allowed={!isSuspended(account)} />}
    >
      <EStatementEntry />
      {transactions || !account ? (
        <TransactionList data={transactions?.transactionRecords} />
      ) : (
        <ListPlaceholder isMissing={isMissing} onRetry={askAgain} />
      )}
      {transactions && <TeachingTip />}
    </AccountListScreen>
  )
}
