import { customerTypeSelector } from '@/application/customer/customerSlice'
import { promoCodeSelector, promoLoadingSelector } from '@/application/idvSlice'
import type { RootState } from '@/core/store'
import { CUSTOMER_TYPE } from '@/core/tables/customers'
import { ROUTES } from '@/core/tables/routes'

type State = Pick<RootState, 'idv' | 'customer'>

/** The step that follows the identity card. While it is not known whether promotion codes have a step, the card's own. */
export const fetchScreenRoutePath = (state: State) =>
  promoLoadingSelector(state) ? ROUTES.HKIDInfo : stepAfterCard(state)

export function stepAfterCard(state: State) {
  if (customerTypeSelector(state) === CUSTOMER_TYPE.NEW) return ROUTES.PersonalInfo
  return promoCodeSelector(state) ? ROUTES.Promotions : ROUTES.Expense
}
