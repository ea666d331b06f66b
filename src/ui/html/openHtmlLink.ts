import { isLoginSelector } from '@/account/zolvaSlice'
import { openLenderLink } from '@/core/helpers/links'
import { navigate } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'

const ACCOUNT_DETAILS = /zolva\/detail\/?(\d{0,11})/

/** Account details open inside the app, for whoever is logged in. Anything else is for the system. */
export function openHtmlLink(href: string) {
  const account = ACCOUNT_DETAILS.exec(href)
  if (!account) void openLenderLink(href)
  else if (isLoginSelector(store.getState())) openAccountDetails(account[1])
}

/** The text may be read outside of the account area, which the details are a part of. */
export const openAccountDetails = (loanAccountNo?: string) =>
  navigate(ROUTES.Zolva, {
    screen: ROUTES.RevolvingLoanDetails,
    params: { loanAccountNo: loanAccountNo || undefined },
    initial: false,
    pop: true,
  })
