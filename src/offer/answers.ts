import { call, select } from 'typed-redux-saga'
import { resetOtp } from '@/core/otpSlice'
import { resetIdvState } from '@/application/idv/idvSlice'
import { captureErrorWithExtraData, type ApiResponse } from '@/core/gateway/httpService'
import { navigate } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { resetLoanApplication } from './branch/loanConfirmationSlice'
import { resetApplication, stlApplicationSelector } from './online/stlSlice'

/** The lender asks to try again later. */
export const RETRY_LATER = '21205'
/** The details that were given fit no loan. */
export const NO_MATCH = '6101'
/** The loan has changed since it was shown. */
export const CHANGED = '-2'

/** The gateway's answer; none when the call failed. Then the client has told why, and nobody else need. */
export function* answerOf<T>(send: () => Promise<{ data: ApiResponse<T> }>) {
  try {
    // A reply without a body is no failure to the client.
    return ((yield* call(send)).data || {}) as ApiResponse<T> | undefined
  } catch {
    return undefined
  }
}

export const isGood = (answer: ApiResponse<unknown>) => Number(answer.status?.status) === 200

/** What is worth keeping but must not turn a success into a failure. */
export const keepQuietly = <T>(work: () => Promise<T>) =>
  call(() =>
    work().catch(error => {
      captureErrorWithExtraData(error)
      return undefined
    }),
  )

/** The online application whose offer is open, if it is known yet. */
export function* openedApplication() {
  return (yield* select(stlApplicationSelector)).referenceNumber
}

/** By the time of a late answer the next borrower may hold the phone. */
export function* isClosed(application: string | undefined) {
  return !!application && application !== (yield* openedApplication())
}

/** The lender no longer takes an offer on from here. */
export function leaveOffer() {
  store.dispatch(resetIdvState())
  store.dispatch(resetOtp())
  store.dispatch(resetApplication())
  navigate(ROUTES.HomeScreen)
}

/** The same for a loan that was looked up. */
export function lookUpAnew() {
  store.dispatch(resetOtp())
  store.dispatch(resetLoanApplication())
  navigate(ROUTES.SearchOldLoanRecord)
}
