import { resetIdvState } from '@/application/idvSlice'
import { goBack, isStackInFront, navigate } from '@/core/navigation'
import { resetOtp } from '@/core/otpSlice'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { openingSelector, resetApplication } from './stlSlice'

/**
 * Returns a check that is true while the same online loan is open. Call it before a request. Before the answer comes,
 * another customer may open their loan on this phone.
 */
export function trackOpenLoan(): () => boolean {
  const opening = openingSelector(store.getState())
  return () => openingSelector(store.getState()) === opening
}

/**
 * Clears the open loan, the identity check and the one-time password, and opens the home screen. Use it if the offer
 * can't be continued.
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
 * Returns the button handler for the alert that a request about an offer was refused. It is `endOfferFlow`, or `goBack`
 * if the customer has left the offer flow since the request. `isFromOffer` is false if the request came from another
 * flow. Then it is always `endOfferFlow`.
 */
export const getOfferExit = (isFromOffer = true) => (isFromOffer && !isOfferFlowInFront() ? goBack : endOfferFlow)
