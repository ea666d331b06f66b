import { getAvailablePromoCode } from '@/application/idv/idvSlice'
import { skipIdentityCheck } from '@/application/steps/skipIdentityCheck'
import { navigate } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { formStore, RESET_FORM } from '@/forms/formStore'
import { device } from '@/platform/device'

/** Opens the first step of a new application. Which one that is depends on who applies, and on what. */
export function startApplication() {
  store.dispatch(getAvailablePromoCode())
  formStore.dispatch({ type: RESET_FORM })
  if (store.getState().zolva.isLogin) navigate(ROUTES.ZolvaMobileVerificationInfo)
  else if (device.isTablet) startOnTablet()
  else navigate(ROUTES.TutorialScreen)
}

/** Nobody holds a tablet up for a selfie: the identity is verified later. */
function startOnTablet() {
  skipIdentityCheck()
  navigate(ROUTES.MobileVerificationInfo)
}
