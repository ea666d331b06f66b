import { isAccountHolderSelector } from '@/application/customer/accountHolder'
import { promoCodeSelector, skipIdvSelector } from '@/application/idv/idvSlice'
import { navigate, replace } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { canIamSmartStandIn, offerToSkip } from '../identityCheck'

/** The lender knows its account holders. Everybody else shows who they are, if identities can be checked just now. */
export function goOnFromLoanRequest(isIdvDown: boolean) {
  const state = store.getState()
  if (isAccountHolderSelector(state)) return navigate(promoCodeSelector(state) ? ROUTES.Promotions : ROUTES.Expense)
  if (skipIdvSelector(state)) return navigate(ROUTES.HKIDInfo)
  if (isIdvDown && !canIamSmartStandIn()) return offerToSkip(() => replace(ROUTES.HKIDInfo))
  navigate(ROUTES.HkidSelection)
}
