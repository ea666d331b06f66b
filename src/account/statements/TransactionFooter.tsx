import { showSuspendedNotice } from '@/account/activeAccount/suspended'
import { replaceScreen } from '@/core/navigation'
import { ROUTES } from '@/core/tables/routes'
import { FormFooter } from '@/forms/kit/FormFooter'

type TransactionFooterProps = { buttonLabel?: string; allowed?: boolean }

/** Shows the button that opens the transfer. Unless `allowed` is true, a press shows that the account is suspended. */
export const TransactionFooter = ({ buttonLabel = '', allowed = false }: TransactionFooterProps) => (
  <FormFooter
    buttonOnly
    buttonLabel={buttonLabel}
    onPress={() => (allowed ? replaceScreen(ROUTES.FundTransfer) : showSuspendedNotice())}
  />
)
