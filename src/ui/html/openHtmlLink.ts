import { isLoginSelector } from '@/account/zolvaSlice'
import { canOpenURL } from '@/core/helpers/links'
import { navigate } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'

const ACCOUNT_DETAILS = /zolva\/detail\/?(\d{0,11})/
const OPENED_BY_SYSTEM = /^(https?|tel|mailto|tallyra):/i

/** Account details open inside the app, for whoever is logged in. Anything else is for the system. */
export function openHtmlLink(href: string) {
  const account = ACCOUNT_DETAILS.exec(href)
  if (!account) {
    if (OPENED_BY_SYSTEM.test(href)) void canOpenURL(href)
  } else if (isLoginSelector(store.getState())) {
    navigate(ROUTES.RevolvingLoanDetails, { loanAccountNo: account[1] || undefined })
  }
}
