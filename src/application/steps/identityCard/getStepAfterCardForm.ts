import type { RootState } from '@/core/store'
import { CUSTOMER_TYPE } from '@/core/tables/customers'
import { ROUTES } from '@/core/tables/routes'

/**
 * Returns the screen that follows the form for the identity card:
 * - With iAM Smart, if the lender can check identities (`isHealthy`): the tutorial for photographing the card.
 * - Otherwise, for existing customers: the promotion code or, if there are no promotions, the expenses.
 * - For all others: their personal details.
 */
export function getStepAfterCardForm(
  { iAMSmart, customer, idv }: Pick<RootState, 'iAMSmart' | 'customer' | 'idv'>,
  isHealthy: boolean,
) {
  if (iAMSmart.isIAMSmartFlow && isHealthy) return ROUTES.HkidTutorial
  if (customer.customerType !== CUSTOMER_TYPE.EXISTING) return ROUTES.PersonalInfo
  return idv.promoCodeAvailable ? ROUTES.Promotions : ROUTES.Expense
}
