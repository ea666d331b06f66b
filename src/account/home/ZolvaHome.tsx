import { useRoute, type RouteProp } from '@react-navigation/native'
import type { PostLoginPromptParams } from '@/account/prompt/promptSaga'
import { LegitimateRoute } from '@/shared/flow/LegitimateRoute'
import { onDemand } from '@/ui/stack/onDemand'
import { usePostLoginScreens } from './postLoginScreens'

/** Loaded separately, so that the screens that open before it needn't wait for it. */
const getPage = onDemand(async () => (await import('./ZolvaHomePage')).ZolvaHomePage)

/**
 * Shows the account home. After a login it first opens the screens that come before it, such as the offer of a passkey.
 */
export function ZolvaHome() {
  const { params } = useRoute<RouteProp<{ ZolvaHome: PostLoginPromptParams | undefined }>>()
  const Page = getPage()
  return (
    usePostLoginScreens(params) && (
      <LegitimateRoute currentRouteCanLogin isSubsequentRoute>
        <Page />
      </LegitimateRoute>
    )
  )
}
