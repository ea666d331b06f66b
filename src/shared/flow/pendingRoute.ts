import type { PromptState } from '@/account/prompt/promptSlice'
import { isVisitorOnly, isInAccountArea } from '@/core/tables/screens'
import { ROUTES, type RouteName } from '@/core/tables/routes'

/** Routes that push messages left, until a screen can open them. */
export type PendingRoutes = Pick<PromptState, 'notiRoute' | 'notiSubsequentRoute'>

export type Opener = {
  /** The login can be reached from here. */
  currentRouteCanLogin?: boolean
  /** Also opens what was to wait for a login. */
  isSubsequentRoute?: boolean
}

const NONE: PendingRoutes = { notiRoute: undefined, notiSubsequentRoute: undefined }

/** Where a screen leads on, and what is still pending then. Nothing when no route is meant for it. */
export function followPending(pending: PendingRoutes, { currentRouteCanLogin, isSubsequentRoute }: Opener) {
  const route = pending.notiRoute || (isSubsequentRoute && pending.notiSubsequentRoute)
  if (!route) return undefined
  const open = (goTo: RouteName, left = pending) => ({ goTo, left })

  if (isInAccountArea(route)) {
    if (!currentRouteCanLogin) return open(ROUTES.Zolva)
    if (isVisitorOnly(route)) return open(isSubsequentRoute ? ROUTES.ZolvaHome : route, NONE)
    return isSubsequentRoute ? open(route, NONE) : open(ROUTES.ZolvaLogin, { ...NONE, notiSubsequentRoute: route })
  }
  if (currentRouteCanLogin) return open(ROUTES.HomeScreen)
  return open(route, isSubsequentRoute ? NONE : { ...pending, notiRoute: undefined })
}
