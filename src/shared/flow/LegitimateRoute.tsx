import { CommonActions, useNavigation } from '@react-navigation/native'
import { useEffect, useRef, type ReactNode } from 'react'
import { promptStateSelector, setPromptNotiRoute, setPromptNotiSubsequentRoute } from '@/account/prompt/promptSlice'
import { shouldGoBackTo } from '@/core/navigation'
import { store, useAppSelector } from '@/core/store'
import { resolvePendingRoute, type RouteOpenerProps, type PendingRoutes } from './pendingRoute'

/**
 * Shows `children`, and opens the screen that a tapped push message leads to. If another screen comes first, such as
 * the login, opens that one.
 */
export function LegitimateRoute({
  children,
  currentRouteCanLogin = false,
  isSubsequentRoute = false,
}: RouteOpenerProps & { children: ReactNode }) {
  const { notiRoute, notiSubsequentRoute } = useAppSelector(promptStateSelector)
  const { dispatch } = useNavigation()
  const isFirstRun = useRef(true)

  useEffect(() => {
    // This screen has opened instead of the login that the route was waiting for. So the customer no longer wants it.
    const isGivenUp = isFirstRun.current && !isSubsequentRoute
    isFirstRun.current = false

    function openNext() {
      // Reads the store again, because another `LegitimateRoute` may have opened the route just now.
      const { notiRoute, notiSubsequentRoute } = store.getState().prompt
      const pending = { notiRoute, notiSubsequentRoute: isGivenUp ? undefined : notiSubsequentRoute }
      const step = resolvePendingRoute(pending, { currentRouteCanLogin, isSubsequentRoute })
      storePending(step?.remaining ?? pending)
      if (step) dispatch(CommonActions.navigate(step.goTo, undefined, { pop: shouldGoBackTo(step.goTo) }))
    }
    // The home screen waits, so that an open account area comes first: from there, fewer screens have to open.
    if (currentRouteCanLogin) openNext()
    else queueMicrotask(openNext)
  }, [notiRoute, notiSubsequentRoute, currentRouteCanLogin, isSubsequentRoute, dispatch])

  return children
}

function storePending({ notiRoute, notiSubsequentRoute }: PendingRoutes) {
  const { prompt } = store.getState()
  if (notiRoute !== prompt.notiRoute) store.dispatch(setPromptNotiRoute(notiRoute))
  if (notiSubsequentRoute !== prompt.notiSubsequentRoute) {
    store.dispatch(setPromptNotiSubsequentRoute(notiSubsequentRoute))
  }
}
