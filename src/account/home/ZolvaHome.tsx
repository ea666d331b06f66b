import { useRoute, type RouteProp } from '@react-navigation/native'
import type { PostLoginPromptParams } from '@/account/prompt/promptSaga'
import { LegitimateRoute } from '@/shared/flow/LegitimateRoute'
import { onDemand } from '@/ui/stack/onDemand'
import { usePostLoginSteps } from './postLoginSteps'

/** Fetched by itself: a screen that the login leads to first needn't wait for it. */
const getPage = onDemand(async () => (await import('./ZolvaHomePage')).ZolvaHomePage)

/** The account home. It shows itself once all screens that a login still leads to have been open. */
export function ZolvaHome() {
  const { params } = useRoute<RouteProp<{ ZolvaHome: PostLoginPromptParams | undefined }>>()
  const Page = getPage()
  return (
    usePostLoginSteps(params) && (
      <LegitimateRoute currentRouteCanLogin isSubsequentRoute>
        <Page />
      </LegitimateRoute>
    )
  )
}
