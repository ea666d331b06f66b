import { customerTypeSelector } from '@/application/customer/customerSlice'
import { promoCodeSelector, promoLoadingSelector } from '@/application/idvSlice'
import type { RootState } from '@/core/store'
import { CUSTOMER_TYPE } from '@/core/tables/customers'
import { ROUTES } from '@/core/tables/routes'

type State = Pick<RootState, 'idv' | 'customer'>

/**
 * Returns the screen that follows the photo of the identity card, if iAM Smart has identified the applicant. That is
 * the form for the identity card while it isn't known whether there are promotions.
 */
export const fetchScreenRoutePath = (state: State) =>
  promoLoadingSelector(state) ? ROUTES.HKIDInfo : stepAfterCard(state)

/**
 * Returns the first step after the identity check. New customers enter personal details. All others enter a promotion
 * code, if there are promotions, or their expenses.
 */
export function stepAfterCard(state: State) {
  if (customerTypeSelector(state) === CUSTOMER_TYPE.NEW) return ROUTES.PersonalInfo
  return promoCodeSelector(state) ? ROUTES.Promotions : ROUTES.Expense
}
