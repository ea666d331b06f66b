import { resetIdvState } from '@/application/idvSlice'
import { goBack, isStackInFront, navigate } from '@/core/navigation'
import { resetOtp } from '@/core/otpSlice'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { openingSelector, resetApplication } from './stlSlice'

/**
 * Remembers which online loan is open now. The returned function tells whether that loan is still open, and wasn't
 * opened a second time. Call `trackOpenLoan` before a request, and the returned function after the request. Another
 * customer may have opened their loan meanwhile.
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
 * Returns the button handler for the alert that opens after a refused request about an offer. Call this function when
 * the refusal arrives.
 *
 * - If the customer has left the offer flow since the request, the handler only closes the alert.
 * - Otherwise the handler ends the offer flow.
 *
 * `wasInOfferFlow` tells whether the offer flow was in front when the request was sent.
 */
export const getRefusedOfferHandler = (wasInOfferFlow = true) =>
  wasInOfferFlow && !isOfferFlowInFront() ? goBack : endOfferFlow
