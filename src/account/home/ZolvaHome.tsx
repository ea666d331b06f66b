import { useRoute, type RouteProp } from '@react-navigation/native'
import type { PostLoginPromptParams } from '@/account/prompt/promptSaga'
import { LegitimateRoute } from '@/shared/flow/LegitimateRoute'
import { onDemand } from '@/ui/stack/onDemand'
import { usePostLoginSteps } from './postLoginSteps'

const getPage = onDemand(async () => (await import('./ZolvaHomePage')).ZolvaHomePage)

/** The account home, once all that a login still leads to has been open. A message's screen needn't wait for its code. */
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
