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
 * screens that open in it, the last one on top. Does nothing until the navigation is mounted.
 */
export function startOver(name: RouteName, ...pages: readonly Page[]) {
  if (!navigationRef.isReady()) return
  const routes = pages.map(page => (typeof page === 'string' ? { name: page } : page))
  const state = { routes: [{ name, ...(routes.length && { state: { index: routes.length - 1, routes } }) }] }
  navigationRef.resetRoot({ routes: [{ name: 'swa', state }] })
}

/**
 * Closes all screens and opens the home page, such as the home screen or the first screen of the account area.
 * `homePage` in the store decides which.
 */
export function resetToHomePage() {
  const { homePage } = store.getState().app
  const isOutsideAccount = homePage === ROUTES.HomeScreen || homePage === ROUTES.LoanConfirmation
  startOver(isOutsideAccount ? homePage : ROUTES.Zolva)
}

/**
 * Goes back to the home page, which is the home screen or a main screen of the account area. Closes the screens above
 * the home page. If a login or logout has removed that main screen, the account area opens at its first screen. Does
 * nothing while a dialog must be answered.
 */
export function goToHomePage() {
  const { homePage } = store.getState().app
  if (homePage === ROUTES.HomeScreen) navigate(homePage)
  else navigate(ROUTES.Zolva, { screen: homePage, pop: true })
}

/** Ends the open flow: closes all screens, opens the home page, and clears the data of all flows. */
export async function resetSwaFlow() {
  const { isRouteFromDeepLink } = store.getState().app
  const isRetake = isCurrentRetakeIdvFlow(store.getState())
  resetToHomePage()
  clearDataAfter('quit')
  // A link has started the identity check of an application that this phone hasn't stored. The home screen must not
  // show its status.
  if (isRetake && isRouteFromDeepLink && !(await hasStoredApplication())) store.dispatch(resetLoanStatus())
}

const hasStoredApplication = () => applicationRecord.read().then(Boolean, () => false)

/**
 * Ends the flow that the user gives up: stops the session timer, closes all screens, opens the home page, and clears
 * the data of all flows. Call it only from a button with the prop `commits`, which can't be pressed by accident.
 */
export function quitSwaFlow() {
  expectCommittingPress()
  stopTimer()
  return resetSwaFlow()
}
