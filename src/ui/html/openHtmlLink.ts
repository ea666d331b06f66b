import { isLoginSelector } from '@/account/zolvaSlice'
import { openLenderLink } from '@/core/helpers/links'
import { navigate } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'

const ACCOUNT_DETAILS = /zolva\/detail\/?(\d{0,11})/

/**
 * Opens a link of an HTML text. Ignores all links except web pages, contact links and links to this app. Also ignores a
 * link to account details if the customer isn't logged in.
 */
export function openHtmlLink(href: string) {
  const account = ACCOUNT_DETAILS.exec(href)
  if (!account) void openLenderLink(href)
  else if (isLoginSelector(store.getState())) openAccountDetails(account[1])
}

/**
 * Opens the details of a loan account in the account area. Shows the active account if `loanAccountNo` is missing or
 * unknown. Call it only if the customer is logged in.
 */
export const openAccountDetails = (loanAccountNo?: string) =>
  navigate(ROUTES.Zolva, {
    screen: ROUTES.RevolvingLoanDetails,
    params: { loanAccountNo: loanAccountNo || undefined },
    initial: false,
    pop: true,
  })
