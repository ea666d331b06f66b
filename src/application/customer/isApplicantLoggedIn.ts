import type { RootState } from '@/core/store'
import { getLoggedInCustomerId } from '@/shared/flow/flows'

/**
 * Returns whether the applicant is a logged-in customer who applies through their account. False for a visitor's
 * application, even after a customer has logged in.
 */
export const isApplicantLoggedInSelector = (state: Pick<RootState, 'zolva' | 'customer'>) =>
  state.customer.accountHolder !== null && state.customer.accountHolder === getLoggedInCustomerId(state)
