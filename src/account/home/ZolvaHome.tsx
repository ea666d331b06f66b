import { useRoute, type RouteProp } from '@react-navigation/native'
import type { PostLoginPromptParams } from '@/account/prompt/promptSaga'
import { LegitimateRoute } from '@/shared/flow/LegitimateRoute'
import { onDemand } from '@/ui/stack/onDemand'
import { usePostLoginSteps } from './postLoginSteps'

/** Loaded separately, so that the screens that open first after a login needn't wait for it. */
const getPage = onDemand(async () => (await import('./ZolvaHomePage')).ZolvaHomePage)

/** Shows the account home, after the screens that follow a login. */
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
