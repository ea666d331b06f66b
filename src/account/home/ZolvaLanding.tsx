import { useFocusEffect, useIsFocused, useNavigationState } from '@react-navigation/native'
import { useCallback } from 'react'
import { initPrompt, promptStateSelector } from '@/account/prompt/promptSlice'
import { INFO_SCREENS } from '@/core/tables/screens'
import { store, useAppSelector } from '@/core/store'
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
  const isPassed = useNavigationState(({ routes }) => routes.some(({ name }) => INFO_SCREENS.includes(name)))
  // The overlay would cover what has opened over this screen, too.
  const loading = <Loading show={useIsFocused()} />
  if (!isPassed) return loading
  // Some links lead to what is read without the account home, which would open what a message asks for.
  return (
    <LegitimateRoute currentRouteCanLogin isSubsequentRoute>
      {loading}
    </LegitimateRoute>
  )
}
