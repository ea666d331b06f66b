import { applicationRecord } from '@/core/helpers/applicationRecord'
import { expectCommittingPress } from '@/core/lastPress'
import { navigate, navigationRef } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES, type RouteName } from '@/core/tables/routes'
import { resetLoanStatus } from '@/offer/online/stlSlice'
import { forget } from './forget'
import { isCurrentRetakeIdvFlow } from './isCurrentRetakeIdvFlow'
import { stopTimer } from './sessionTimer'

type Page = RouteName | { name: RouteName; params?: object }

/** All that was open goes, popups included, and this screen is the only one. Of a stack, these pages are open. */
export function startOver(name: RouteName, ...pages: readonly Page[]) {
  if (!navigationRef.isReady()) return
  const routes = pages.map(page => (typeof page === 'string' ? { name: page } : page))
  const state = { routes: [{ name, ...(routes.length && { state: { index: routes.length - 1, routes } }) }] }
  navigationRef.resetRoot({ routes: [{ name: 'swa', state }] })
}

/** The account area opens at the first page of its present part. */
export function resetToHomePage() {
  const { homePage } = store.getState().app
  const isOwn = homePage === ROUTES.HomeScreen || homePage === ROUTES.LoanConfirmation
  startOver(isOwn ? homePage : ROUTES.Zolva)
}

/** Goes to the home page by way of its stack, which shows its first page when the remembered one is closed by now. */
export function openHomePage() {
  const { homePage } = store.getState().app
  if (homePage === ROUTES.HomeScreen) navigate(homePage)
  else navigate(ROUTES.Zolva, { screen: homePage, pop: true })
}

/** Ends a flow and forgets what the applicant gave. */
export async function resetSwaFlow() {
  const { isRouteFromDeepLink } = store.getState().app
  const isRetake = isCurrentRetakeIdvFlow(store.getState())
  resetToHomePage()
  forget('quit')
  if (isRetake && isRouteFromDeepLink && !(await hasApplication())) store.dispatch(resetLoanStatus())
}

const hasApplication = () => applicationRecord.read().then(Boolean, () => false)

/** For whoever gives it up. */
export function quitSwaFlow() {
  expectCommittingPress()
  stopTimer()
  return resetSwaFlow()
}
