import { navigate } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { EStatementForm } from './EStatementForm'
import { TransactionEntry } from './EntryPill'
import { ListPage } from './ListPage'

export const ZolvaStatement = () => (
  <ListPage side="right" onSwipe={() => navigate(ROUTES.ZolvaTransaction)}>
    <TransactionEntry />
    <EStatementForm />
  </ListPage>
)
