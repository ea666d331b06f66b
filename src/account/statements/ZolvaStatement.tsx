import { navigate } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { EStatementForm } from './EStatementForm'
import { TransactionEntry } from './EntryPill'
import { ListPage } from './ListPage'

/** Shows the monthly statements of the active account. */
export const ZolvaStatement = () => (
  <ListPage swipeDirection="right" onSwipe={() => navigate(ROUTES.ZolvaTransaction)}>
    <TransactionEntry />
    <EStatementForm />
  </ListPage>
)
