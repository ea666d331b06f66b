import { isApplicantLoggedInSelector } from '@/application/customer/isApplicantLoggedIn'
import { promoCodeSelector, skipIdvSelector } from '@/application/idvSlice'
import { navigate, replace } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { isIamSmartAvailable, showIdentityCheckUnavailable } from '../identityCheck'

/**
 * Opens the step after the loan request:
 * - Logged-in customers: the promotion code or, if there are no promotions, the expenses.
 * - Visitors who have skipped the identity check: the identity card form.
 * - Other visitors: the identity check. If the lender can't check identities at the moment (`isIdvDown`) and iAM Smart
 *   can't be used either, an alert offers to skip the check.
 */
export function openStepAfterLoanRequest(isIdvDown: boolean) {
  const state = store.getState()
  if (isApplicantLoggedInSelector(state)) return navigate(promoCodeSelector(state) ? ROUTES.Promotions : ROUTES.Expense)
  if (skipIdvSelector(state)) return navigate(ROUTES.HKIDInfo)
  if (isIdvDown && !isIamSmartAvailable()) return showIdentityCheckUnavailable(() => replace(ROUTES.HKIDInfo))
  navigate(ROUTES.HkidSelection)
}
