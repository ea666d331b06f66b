import type { RootState } from '@/core/store'
import { getLoggedInCustomerId } from '@/shared/flow/flows'

/**
 * Returns whether the application is that of the customer who is logged in. False for a visitor's application, even if
 * a customer logs in during it.
 */
export const isApplicantLoggedInSelector = (state: Pick<RootState, 'zolva' | 'customer'>) =>
  state.customer.accountHolder !== null && state.customer.accountHolder === getLoggedInCustomerId(state)
