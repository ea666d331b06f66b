import { customerTypeSelector } from '@/application/customer/customerSlice'
import { promoCodeSelector, promoLoadingSelector } from '@/application/idvSlice'
import type { RootState } from '@/core/store'
import { CUSTOMER_TYPE } from '@/core/tables/customers'
import { ROUTES } from '@/core/tables/routes'

type State = Pick<RootState, 'idv' | 'customer'>

/**
 * Returns the next screen for applicants with iAM Smart whose identity card wasn't confirmed by a photo. While a
 * request about promotions is running, this is the identity card form. Otherwise `getStepAfterCardScan` decides.
 */
export const fetchScreenRoutePath = (state: State) =>
  promoLoadingSelector(state) ? ROUTES.HKIDInfo : getStepAfterCardScan(state)

/**
 * Returns the next screen for applicants with iAM Smart whose identity card wasn't confirmed by a photo:
 * - New customers: their personal details.
 * - All others, also if the customer type isn't known: the promotion code or, if there are no promotions, the expenses.
 */
export function getStepAfterCardScan(state: State) {
  if (customerTypeSelector(state) === CUSTOMER_TYPE.NEW) return ROUTES.PersonalInfo
  return promoCodeSelector(state) ? ROUTES.Promotions : ROUTES.Expense
}
