import { applicationRecord } from '@/core/helpers/applicationRecord'
import { expectCommittingPress } from '@/core/lastPress'
import { navigate, navigationRef } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES, type RouteName } from '@/core/tables/routes'
import { resetLoanStatus } from '@/offer/online/stlSlice'
import { clearDataAfter } from './clearDataAfter'
import { isCurrentRetakeIdvFlow } from './isCurrentRetakeIdvFlow'
import { stopTimer } from './sessionTimer'

type Page = RouteName | { name: RouteName; params?: object }

/**
 * Closes all screens and popups, and opens the screen `name` alone. If `name` is a nested stack, `pages` are the
 * screens in it, the last one on top.
 */
export function startOver(name: RouteName, ...pages: readonly Page[]) {
  if (!navigationRef.isReady()) return
  const routes = pages.map(page => (typeof page === 'string' ? { name: page } : page))
  const state = { routes: [{ name, ...(routes.length && { state: { index: routes.length - 1, routes } }) }] }
  navigationRef.resetRoot({ routes: [{ name: 'swa', state }] })
}

/**
 * Closes all screens and opens the home page that the user used last. If that lies in the account area, opens the
 * area's first screen.
 */
export function resetToHomePage() {
  const { homePage } = store.getState().app
  const isOutsideAccount = homePage === ROUTES.HomeScreen || homePage === ROUTES.LoanConfirmation
  startOver(isOutsideAccount ? homePage : ROUTES.Zolva)
}

/**
 * Goes back to the home page that the user used last. If that screen no longer exists, its stack opens at the first
 * screen.
 */
export function goToHomePage() {
  const { homePage } = store.getState().app
  if (homePage === ROUTES.HomeScreen) navigate(homePage)
  else navigate(ROUTES.Zolva, { screen: homePage, pop: true })
}

/** Ends a flow: opens the home page and clears what the applicant has entered. */
export async function resetSwaFlow() {
  const { isRouteFromDeepLink } = store.getState().app
  const isRetake = isCurrentRetakeIdvFlow(store.getState())
  resetToHomePage()
  clearDataAfter('quit')
  if (isRetake && isRouteFromDeepLink && !(await hasStoredApplication())) store.dispatch(resetLoanStatus())
}

const hasStoredApplication = () => applicationRecord.read().then(Boolean, () => false)

/** Ends a flow that the applicant gives up, and stops the session timer. Call it from a button that `commits`. */
export function quitSwaFlow() {
  expectCommittingPress()
  stopTimer()
  return resetSwaFlow()
}
