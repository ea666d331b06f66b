import { isSuspended, showSuspendedNotice } from '@/account/activeAccount/suspended'
import { showAlert } from '@/core/alerts'
import type { ZolvaAccount } from '@/core/records/accountHolder'

/** Says why nothing can be drawn from the account, if so. How much there is left to draw the lender knows best. */
export function refuseTransfer(account: ZolvaAccount | null): boolean {
  if (!account) tellRevolvingOnly()
  else if (isSuspended(account)) showSuspendedNotice()
  else return false
  return true
}

/** For customers who have instalment loans alone. */
export const tellRevolvingOnly = () => showAlert({ message: 'zolva:revolving_only' })
