import { useRoute, type RouteProp } from '@react-navigation/native'
import type { PostLoginPromptParams } from '@/account/prompt/promptSaga'
import { usePostLoginSteps } from './postLoginSteps'
import { ZolvaHomePage } from './ZolvaHomePage'

/** The account home, once all that a login still leads to has been open. */
export function ZolvaHome() {
  const { params } = useRoute<RouteProp<{ ZolvaHome: PostLoginPromptParams | undefined }>>()
  return usePostLoginSteps(params) && <ZolvaHomePage />
}
