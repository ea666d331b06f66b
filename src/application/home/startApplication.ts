import { skipIdentityCheck } from '@/application/steps/identityCheck'
import { getAvailablePromoCode } from '@/application/idv/idvSlice'
import { navigate } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { device } from '@/platform/device'
import { forget } from '@/shared/flow/forget'

/** Opens the first step of a new application. Which one that is depends on who applies, and on what. */
export function startApplication() {
  // The last applicant may have left by the way back.
  forget('anew')
  store.dispatch(getAvailablePromoCode())
  if (store.getState().zolva.isLogin) return navigate(ROUTES.ZolvaMobileVerificationInfo)
  if (!device.isTablet) return navigate(ROUTES.TutorialScreen)
  // Nobody holds a tablet up for a selfie.
  skipIdentityCheck()
  navigate(ROUTES.MobileVerificationInfo)
}
