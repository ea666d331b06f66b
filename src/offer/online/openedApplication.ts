import { select } from 'typed-redux-saga'
import { resetIdvState } from '@/application/idvSlice'
import { navigate } from '@/core/navigation'
import { otpVerifyTokenSelector, resetOtp } from '@/core/otpSlice'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { resetApplication, stlApplicationSelector } from './stlSlice'

/** The application whose offer is open, if it is known yet. */
export function* openedApplication() {
  return (yield* select(stlApplicationSelector)).referenceNumber
}

/** By the time of a late answer the next borrower may hold the phone. */
export function* isClosed(application: string | undefined) {
  return !!application && application !== (yield* openedApplication())
}

/** Whoever proved a number shows the proof. */
export function applicationToSend() {
  const state = store.getState()
  const application = stlApplicationSelector(state)
  const token = otpVerifyTokenSelector(state)
  return application.requestType === 'OTP' && token ? { ...application, token } : application
}

/** The lender no longer takes the offer on from here. */
export function leaveOffer() {
  store.dispatch(resetIdvState())
  store.dispatch(resetOtp())
  store.dispatch(resetApplication())
  navigate(ROUTES.HomeScreen)
}
