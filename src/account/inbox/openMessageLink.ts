import { isLoginSelector, setPreselectAccountNo, setSelectedAccount } from '@/account/zolvaSlice'
import { openLenderLink, zolvaDueRegex } from '@/core/helpers/links'
import { navigate } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { openAccountDetails } from '@/ui/html/openHtmlLink'

/**
 * Opens a link from an inbox message:
 * - The link in a payment reminder opens the details of the account, after a login if needed.
 * - The phone opens web pages, links to this app, and links that start a call, an email or a WhatsApp message.
 * - All other links are ignored.
 */
export function openMessageLink(address: string) {
  const reminder = zolvaDueRegex.exec(address)
  if (!reminder) return void openLenderLink(address)

  const loanAccountNo = reminder[1]
  if (isLoginSelector(store.getState())) {
    store.dispatch(setSelectedAccount(loanAccountNo))
    openAccountDetails(loanAccountNo)
  } else {
    if (loanAccountNo) store.dispatch(setPreselectAccountNo(loanAccountNo))
    const params = { routeAfterLogin: ROUTES.RevolvingLoanDetails }
    navigate(ROUTES.Zolva, { screen: ROUTES.ZolvaLogin, params, initial: false })
  }
}
