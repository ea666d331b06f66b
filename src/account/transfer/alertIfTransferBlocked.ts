import { isSuspended, showSuspendedNotice } from '@/account/activeAccount/suspended'
import { showAlert } from '@/core/alerts'
import type { ZolvaAccount } from '@/core/records/accountHolder'

/**
 * Shows an alert if the customer can't transfer money, because `account` is suspended or null. Null means that they
 * have no revolving loan. Returns whether an alert was shown.
 * Doesn't check the available credit, because only the lender knows the latest amount.
 */
export function alertIfTransferBlocked(account: ZolvaAccount | null): boolean {
  if (!account) showRevolvingLoanRequired()
  else if (isSuspended(account)) showSuspendedNotice()
  else return false
  return true
}

/** Shows an alert that this is only possible with a revolving loan. */
export const showRevolvingLoanRequired = () => showAlert({ message: 'zolva:revolving_only' })
