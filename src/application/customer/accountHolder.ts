import type { RootState } from '@/core/store'
import { loggedInCustomer } from '@/shared/flow/flows'

/** Whether the application is that of the account holder who is logged in. Who applies was said as it began. */
export const isAccountHolderSelector = (state: Pick<RootState, 'zolva' | 'customer'>) =>
  state.customer.accountHolder !== null && state.customer.accountHolder === loggedInCustomer(state)
