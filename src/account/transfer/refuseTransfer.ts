import { isSuspended, showSuspendedNotice } from '@/account/activeAccount/suspended'
import { showAlert } from '@/core/alerts'
import type { ZolvaAccount } from '@/core/records/accountHolder'

/**
 * Returns whether the account allows no transfer. If so, it also shows the customer why. The available credit isn't
 * checked, because the lender knows it best.
 */
export function refuseTransfer(account: ZolvaAccount | null): boolean {
  if (!account) showRevolvingLoanRequired()
  else if (isSuspended(account)) showSuspendedNotice()
  else return false
  return true
}

/** Shows that the customer needs a revolving loan for this, because they have only instalment loans. */
export const showRevolvingLoanRequired = () => showAlert({ message: 'zolva:revolving_only' })
