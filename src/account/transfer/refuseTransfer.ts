import { isSuspended, showSuspendedNotice } from '@/account/activeAccount/suspended'
import { creditOf } from '@/account/home/credit'
import { setSelectedAccount } from '@/account/zolvaSlice'
import { showAlert } from '@/core/alerts'
import type { ZolvaAccount } from '@/core/records/accountHolder'
import { store } from '@/core/store'

/** Says why nothing can be drawn from the account, if so. What it has left must be known, and is asked for once more. */
export function refuseTransfer(account: ZolvaAccount | null): boolean {
  if (!account) tellRevolvingOnly()
  else if (isSuspended(account)) showSuspendedNotice()
  else if (creditOf(account).available === undefined) {
    showAlert({ message: 'common:SERVER_ERROR' })
    store.dispatch(setSelectedAccount(account.account))
  } else return false
  return true
}

/** For customers who have instalment loans alone. */
export const tellRevolvingOnly = () => showAlert({ message: 'zolva:revolving_only' })
