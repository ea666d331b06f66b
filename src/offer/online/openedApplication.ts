import { resetIdvState } from '@/application/idvSlice'
import { goBack, isStackInFront, navigate } from '@/core/navigation'
import { resetOtp } from '@/core/otpSlice'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { openingSelector, resetApplication } from './stlSlice'

/** For whoever waits for an answer: says later whether the same loan is open. The next borrower may hold the phone. */
export function fromThisLoan(): () => boolean {
  const opening = openingSelector(store.getState())
  return () => openingSelector(store.getState()) === opening
}

/** The lender no longer takes the offer on from here. */
export function leaveOffer() {
  store.dispatch(resetIdvState())
  store.dispatch(resetOtp())
  store.dispatch(resetApplication())
  navigate(ROUTES.HomeScreen)
}

export const isOfferInFront = () => isStackInFront(ROUTES.LoanOffer)

/**
 * For a refused answer to it. A loan of a branch that lies over the offer by then doesn't end with that, unless it has asked
 * itself.
 */
export const wayOutOfOffer = (hasAsked = true) => (hasAsked && !isOfferInFront() ? goBack : leaveOffer)
