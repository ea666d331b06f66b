import { customerTypeSelector } from '@/application/customer/customerSlice'
import { promoCodeSelector, promoLoadingSelector } from '@/application/idvSlice'
import type { RootState } from '@/core/store'
import { CUSTOMER_TYPE } from '@/core/tables/customers'
import { ROUTES } from '@/core/tables/routes'

type State = Pick<RootState, 'idv' | 'customer'>

/**
 * Returns the screen that follows the photo of the identity card, like `getStepAfterCardScan`. But while the app
 * doesn't know yet whether there are promotions, returns the identity card form. Sends no request.
 */
export const fetchScreenRoutePath = (state: State) =>
  promoLoadingSelector(state) ? ROUTES.HKIDInfo : getStepAfterCardScan(state)

/**
 * Returns the screen that usually follows the photo of the identity card, if the applicant uses iAM Smart. New
 * customers continue with their personal details. All others, also those whose customer type isn't known, continue with
 * the promotion code or, if there are no promotions, the expenses.
 */
export function getStepAfterCardScan(state: State) {
  if (customerTypeSelector(state) === CUSTOMER_TYPE.NEW) return ROUTES.PersonalInfo
  return promoCodeSelector(state) ? ROUTES.Promotions : ROUTES.Expense
}
