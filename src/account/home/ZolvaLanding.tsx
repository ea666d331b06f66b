import { useFocusEffect, useIsFocused, useNavigationState } from '@react-navigation/native'
import { useCallback } from 'react'
import { initPrompt, promptStateSelector } from '@/account/prompt/promptSlice'
import { POPUPS } from '@/core/navigation'
import { store, useAppSelector } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { LegitimateRoute } from '@/shared/flow/LegitimateRoute'
import { Loading } from '@/ui/feedback/Loading'

/** Stands between a login and the account home while it is found out what the customer is to be asked. */
export function ZolvaLanding() {
  const { isLogin } = useAppSelector(promptStateSelector)
  useFocusEffect(
    useCallback(() => {
      if (!isLogin) store.dispatch(initPrompt())
    }, [isLogin]),
  )
  const isCovered = useNavigationState(({ routes }) =>
    routes.some(({ name }) => name !== ROUTES.ZolvaHomeLanding && !POPUPS.includes(name)),
  )
  // The overlay would cover what has opened over this screen, too.
  const loading = <Loading show={useIsFocused()} />
  if (!isCovered) return loading
  // Some links lead past the account home, which would open what a message asks for.
  return (
    <LegitimateRoute currentRouteCanLogin isSubsequentRoute>
      {loading}
    </LegitimateRoute>
  )
}
