import { isSuspended, showSuspendedNotice } from '@/account/activeAccount/suspended'
import { showAlert } from '@/core/alerts'
import type { ZolvaAccount } from '@/core/records/accountHolder'

/**
 * Shows why the account allows no transfer. Returns whether that is the case. The available credit isn't checked,
 * because the lender knows it best.
 */
export function refuseTransfer(account: ZolvaAccount | null): boolean {
  if (!account) showRevolvingLoanOnly()
  else if (isSuspended(account)) showSuspendedNotice()
  else return false
  return true
}

/** Says that this needs a revolving loan. For customers who have only instalment loans. */
export const showRevolvingLoanOnly = () => showAlert({ message: 'zolva:revolving_only' })
