import { isLoginSelector } from '@/account/zolvaSlice'
import { openLenderLink } from '@/core/helpers/links'
import { navigate } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'

const ACCOUNT_DETAILS = /zolva\/detail\/?(\d{0,11})/

/**
 * Opens a link of an HTML text. A link to account details opens them in the app, and does nothing if the customer isn't
 * logged in. Other links open outside of the app, if they are web, contact or app links.
 */
export function openHtmlLink(href: string) {
  const account = ACCOUNT_DETAILS.exec(href)
  if (!account) void openLenderLink(href)
  else if (isLoginSelector(store.getState())) openAccountDetails(account[1])
}

/**
 * Opens the account area, and in it the details of a loan account. Without a number, or with an unknown one, they show
 * the active account. Call it only if the customer is logged in.
 */
export const openAccountDetails = (loanAccountNo?: string) =>
  navigate(ROUTES.Zolva, {
    screen: ROUTES.RevolvingLoanDetails,
    params: { loanAccountNo: loanAccountNo || undefined },
    initial: false,
    pop: true,
  })
