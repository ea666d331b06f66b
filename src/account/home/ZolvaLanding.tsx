import { useFocusEffect, useIsFocused, useNavigationState } from '@react-navigation/native'
import { useCallback } from 'react'
import { initPrompt, promptStateSelector } from '@/account/prompt/promptSlice'
import { INFO_SCREENS } from '@/core/tables/screens'
import { store, useAppSelector } from '@/core/store'
import { LegitimateRoute } from '@/shared/flow/LegitimateRoute'
import { Loading } from '@/ui/feedback/Loading'

/** Shows a loading indicator after a login, until it is known which screens open before the account home. */
export function ZolvaLanding() {
  const { isLogin } = useAppSelector(promptStateSelector)
  useFocusEffect(
    useCallback(() => {
      if (!isLogin) store.dispatch(initPrompt())
    }, [isLogin]),
  )
  const isPassed = useNavigationState(({ routes }) => routes.some(({ name }) => INFO_SCREENS.includes(name)))
  // Hidden while another screen is in front, because the indicator would cover that too.
  const loading = <Loading show={useIsFocused()} />
  if (!isPassed) return loading
  // A link may have opened an information screen before the account home. Then the screen for a push message must open
  // from here.
  return (
    <LegitimateRoute currentRouteCanLogin isSubsequentRoute>
      {loading}
    </LegitimateRoute>
  )
}
