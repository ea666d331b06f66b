import { isLoginSelector } from '@/account/zolvaSlice'
import { openLenderLink } from '@/core/helpers/links'
import { navigate } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'

const ACCOUNT_DETAILS = /zolva\/detail\/?(\d{0,11})/

/**
 * Opens a link of an HTML text. Account details open in the app, if the customer is logged in. The system opens all
 * other links.
 */
export function openHtmlLink(href: string) {
  const account = ACCOUNT_DETAILS.exec(href)
  if (!account) void openLenderLink(href)
  else if (isLoginSelector(store.getState())) openAccountDetails(account[1])
}

/** Opens the details of a loan account. The account area opens with them, because the text may be read elsewhere. */
export const openAccountDetails = (loanAccountNo?: string) =>
  navigate(ROUTES.Zolva, {
    screen: ROUTES.RevolvingLoanDetails,
    params: { loanAccountNo: loanAccountNo || undefined },
    initial: false,
    pop: true,
  })
