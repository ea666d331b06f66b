import { customerTypeSelector } from '@/application/customer/customerSlice'
import { promoCodeSelector, promoLoadingSelector } from '@/application/idvSlice'
import type { RootState } from '@/core/store'
import { CUSTOMER_TYPE } from '@/core/tables/customers'
import { ROUTES } from '@/core/tables/routes'

type State = Pick<RootState, 'idv' | 'customer'>

/**
 * Returns the step that follows the identity card. While it isn't known whether there are promotions, that is still the
 * form for the identity card.
 */
export const fetchScreenRoutePath = (state: State) =>
  promoLoadingSelector(state) ? ROUTES.HKIDInfo : getStepAfterCardScan(state)

/**
 * Returns the step that follows the identity card: personal details for new customers. For all others it is the
 * promotion code or, without promotions, the expenses.
 */
export function getStepAfterCardScan(state: State) {
  if (customerTypeSelector(state) === CUSTOMER_TYPE.NEW) return ROUTES.PersonalInfo
  return promoCodeSelector(state) ? ROUTES.Promotions : ROUTES.Expense
}
