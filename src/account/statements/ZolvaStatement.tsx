import { navigate } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { EStatementForm } from './EStatementForm'
import { TransactionEntry } from './EntryPill'
import { AccountListScreen } from './AccountListScreen'

/** Shows the monthly statements of the active account. */
export const ZolvaStatement = () => (
  <AccountListScreen swipeDirection="right" onSwipe={() => navigate(ROUTES.ZolvaTransaction)}>
    <TransactionEntry />
    <EStatementForm />
  </AccountListScreen>
)
