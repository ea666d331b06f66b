import type { PromptState } from '@/account/prompt/promptSlice'
import { isVisitorOnly, isInAccountArea } from '@/core/tables/screens'
import { ROUTES, type RouteName } from '@/core/tables/routes'

/** The screens that tapped push messages want to open, and that aren't open yet. */
export type PendingRoutes = Pick<PromptState, 'notiRoute' | 'notiSubsequentRoute'>

export type RouteOpenerProps = {
  /** The screen lies in the account area, from where the login can open. */
  currentRouteCanLogin?: boolean
  /** The screen also opens routes that were waiting for a login. */
  isSubsequentRoute?: boolean
}

const NONE: PendingRoutes = { notiRoute: undefined, notiSubsequentRoute: undefined }

/**
 * Returns which screen must open next after a push message was tapped. Doesn't open it. Returns undefined if no route
 * is pending, or if the pending route still waits for a login.
 * - `goTo`: the screen that the message is about, or a step on the way, such as the login.
 * - `remaining`: the routes that are still pending after that. Store them in place of `pending`.
 */
export function resolvePendingRoute(
  pending: PendingRoutes,
  { currentRouteCanLogin, isSubsequentRoute }: RouteOpenerProps,
) {
  const route = pending.notiRoute || (isSubsequentRoute && pending.notiSubsequentRoute)
  if (!route) return undefined
  const open = (goTo: RouteName, remaining = pending) => ({ goTo, remaining })

  if (isInAccountArea(route)) {
    if (!currentRouteCanLogin) return open(ROUTES.Zolva)
    // Customers who are logged in get the account home in place of a screen for visitors.
    if (isVisitorOnly(route)) return open(isSubsequentRoute ? ROUTES.ZolvaHome : route, NONE)
    return isSubsequentRoute ? open(route, NONE) : open(ROUTES.ZolvaLogin, { ...NONE, notiSubsequentRoute: route })
  }
  if (currentRouteCanLogin) return open(ROUTES.HomeScreen)
  return open(route, isSubsequentRoute ? NONE : { ...pending, notiRoute: undefined })
}
