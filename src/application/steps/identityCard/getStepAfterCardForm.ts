import type { RootState } from '@/core/store'
import { CUSTOMER_TYPE } from '@/core/tables/customers'
import { ROUTES } from '@/core/tables/routes'

/**
 * Returns the screen that follows the form for the identity card. With iAM Smart, the card is photographed now, if the
 * lender can check identities (`isHealthy`). Otherwise existing customers continue with the promotion code or the
 * expenses, and all others with their personal details.
 */
export function getStepAfterCardForm(
  { iAMSmart, customer, idv }: Pick<RootState, 'iAMSmart' | 'customer' | 'idv'>,
  isHealthy: boolean,
) {
  if (iAMSmart.isIAMSmartFlow && isHealthy) return ROUTES.HkidTutorial
  if (customer.customerType !== CUSTOMER_TYPE.EXISTING) return ROUTES.PersonalInfo
  return idv.promoCodeAvailable ? ROUTES.Promotions : ROUTES.Expense
}
