import { resetIdvState } from '@/application/idvSlice'
import { goBack, isStackInFront, navigate } from '@/core/navigation'
import { resetOtp } from '@/core/otpSlice'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { openingSelector, resetApplication } from './stlSlice'

/**
 * Remembers which online loan is open, and returns a function that returns whether it still is. Call `trackOpenLoan`
 * before a request, and the returned function after it: another customer may have opened their loan on this phone
 * meanwhile.
 */
export function trackOpenLoan(): () => boolean {
  const opening = openingSelector(store.getState())
  return () => openingSelector(store.getState()) === opening
}

/**
 * Ends the offer flow: clears the open loan, the identity check and the one-time password, and opens the home screen.
 */
export function endOfferFlow() {
  store.dispatch(resetIdvState())
  store.dispatch(resetOtp())
  store.dispatch(resetApplication())
  navigate(ROUTES.HomeScreen)
}

/** Returns whether a screen of the offer flow is in front. Popups above it don't count. */
export const isOfferFlowInFront = () => isStackInFront(ROUTES.LoanOffer)

/**
 * Returns what an alert's button does after the lender has refused a request about an offer. Usually that is
 * `endOfferFlow`. If the customer has left the offer flow since the request, it is `goBack`, which only closes the
 * alert. `wasInOfferFlow`: the offer flow was in front when the request was sent.
 */
export const getRefusedOfferHandler = (wasInOfferFlow = true) =>
  wasInOfferFlow && !isOfferFlowInFront() ? goBack : endOfferFlow
