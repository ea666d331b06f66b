import { skipIdentityCheck } from '@/application/steps/identityCheck'
import { getAvailablePromoCode } from '@/application/idv/idvSlice'
import { navigate } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { formStore, RESET_FORM } from '@/forms/formStore'
import { device } from '@/platform/device'

/** Opens the first step of a new application. Which one that is depends on who applies, and on what. */
export function startApplication() {
  store.dispatch(getAvailablePromoCode())
  formStore.dispatch({ type: RESET_FORM })
  if (store.getState().zolva.isLogin) return navigate(ROUTES.ZolvaMobileVerificationInfo)
  if (!device.isTablet) return navigate(ROUTES.TutorialScreen)
  // Nobody holds a tablet up for a selfie.
  skipIdentityCheck()
  navigate(ROUTES.MobileVerificationInfo)
}
