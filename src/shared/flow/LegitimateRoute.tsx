import { CommonActions, useNavigation } from '@react-navigation/native'
import { useEffect, useRef, type ReactNode } from 'react'
import { promptStateSelector, setPromptNotiRoute, setPromptNotiSubsequentRoute } from '@/account/prompt/promptSlice'
import { goesBackTo } from '@/core/navigation'
import { store, useAppSelector } from '@/core/store'
import { followPending, type Opener, type PendingRoutes } from './pendingRoute'

/** Put around a screen from which the route of a push message can be opened, or the next screen on the way to it. */
export function LegitimateRoute({
  children,
  currentRouteCanLogin = false,
  isSubsequentRoute = false,
}: Opener & { children: ReactNode }) {
  const { notiRoute, notiSubsequentRoute } = useAppSelector(promptStateSelector)
  const { dispatch } = useNavigation()
  const isNew = useRef(true)

  useEffect(() => {
    // Whoever comes here in place of logging in has changed their mind.
    const isGivenUp = isNew.current && !isSubsequentRoute
    isNew.current = false

    function follow() {
      // Another such screen may have dealt with it just now.
      const { notiRoute, notiSubsequentRoute } = store.getState().prompt
      const pending = { notiRoute, notiSubsequentRoute: isGivenUp ? undefined : notiSubsequentRoute }
      const step = followPending(pending, { currentRouteCanLogin, isSubsequentRoute })
      keep(step?.left ?? pending)
      if (step) dispatch(CommonActions.navigate(step.goTo, undefined, { pop: goesBackTo(step.goTo) }))
    }
    // An account area that is open already knows a shorter way than home does.
    if (currentRouteCanLogin) follow()
    else queueMicrotask(follow)
  }, [notiRoute, notiSubsequentRoute, currentRouteCanLogin, isSubsequentRoute, dispatch])

  return children
}

function keep({ notiRoute, notiSubsequentRoute }: PendingRoutes) {
  const { prompt } = store.getState()
  if (notiRoute !== prompt.notiRoute) store.dispatch(setPromptNotiRoute(notiRoute))
  if (notiSubsequentRoute !== prompt.notiSubsequentRoute) {
    store.dispatch(setPromptNotiSubsequentRoute(notiSubsequentRoute))
  }
}
