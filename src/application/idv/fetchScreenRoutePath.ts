import { customerTypeSelector } from '@/application/customer/customerSlice'
import type { RootState } from '@/core/store'
import { CUSTOMER_TYPE } from '@/core/tables/customers'
import { ROUTES } from '@/core/tables/routes'
import { promoCodeSelector, promoLoadingSelector } from './idvSlice'

/** The step that follows the identity card. */
export function fetchScreenRoutePath(state: Pick<RootState, 'idv' | 'customer'>) {
  // It is not yet known whether there is a step for promotion codes.
  if (promoLoadingSelector(state)) return ROUTES.HKIDInfo
  if (customerTypeSelector(state) === CUSTOMER_TYPE.NEW) return ROUTES.PersonalInfo
  return promoCodeSelector(state) ? ROUTES.Promotions : ROUTES.Expense
}
