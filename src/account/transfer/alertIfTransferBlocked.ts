import { isSuspended, showSuspendedNotice } from '@/account/activeAccount/suspended'
import { showAlert } from '@/core/alerts'
import type { ZolvaAccount } from '@/core/records/accountHolder'

/**
 * Shows an alert if the customer can't transfer money from this account, because it is suspended. `account` is null if
 * they have no revolving loan, which an alert says too. Returns whether it has shown one. Doesn't check the available
 * credit, because only the lender knows the latest amount.
 */
export function alertIfTransferBlocked(account: ZolvaAccount | null): boolean {
  if (!account) showRevolvingLoanRequired()
  else if (isSuspended(account)) showSuspendedNotice()
  else return false
  return true
}

/** Shows an alert that this is only possible with a revolving loan. */
export const showRevolvingLoanRequired = () => showAlert({ message: 'zolva:revolving_only' })
