import { useRoute, type RouteProp } from '@react-navigation/native'
import type { PostLoginPromptParams } from '@/account/prompt/promptSaga'
import { ROUTES } from '@/core/tables/routes'
import { ComingSoon } from '@/shared/flow/ComingSoon'
import { startOver } from '@/shared/flow/flowReset'
import { LegitimateRoute } from '@/shared/flow/LegitimateRoute'
import { usePostLoginSteps } from './postLoginSteps'

// What holds the place of this page leads push messages on their way already.

/** After a link into the account area this page itself counts as home. */
const leaveAccount = () => startOver(ROUTES.HomeScreen)

export function AccountHomeToCome() {
  const { params } = useRoute<RouteProp<{ ZolvaHome: PostLoginPromptParams | undefined }>>()
  return (
    usePostLoginSteps(params) && (
      <LegitimateRoute currentRouteCanLogin isSubsequentRoute>
        <ComingSoon goHome={leaveAccount} />
      </LegitimateRoute>
    )
  )
}
