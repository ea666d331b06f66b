import { getAvailablePromoCode } from '@/application/idvSlice'
import type { ResumeStatus } from '@/application/resume/marker'
import { updateResumeFlowType } from '@/application/resume/resumeApplicationSlice'
import { firstStep } from '@/application/steps/firstStep'
import { skipIdentityCheck } from '@/application/steps/identityCheck'
import { navigate } from '@/core/navigation'
import { store } from '@/core/store'
import { RESUME_APPLICATION_FLOW } from '@/core/tables/resume'
import { ROUTES } from '@/core/tables/routes'
import { device } from '@/platform/device'
import { fetchCode } from '@/platform/sharedCode'
import { forget } from '@/shared/flow/forget'
import { tellStatus } from '@/shared/loanStatus/useLoanStatus'

/** What home's button does: it tells how an application stands that was sent, goes on with another, or begins one. */
export async function startApplication(unfinished?: ResumeStatus) {
  const goOn = unfinished && (() => void resume(unfinished))
  if (await tellStatus(goOn)) return void store.dispatch(getAvailablePromoCode())
  if (goOn) return goOn()
  beginAnew()
  if (store.getState().zolva.isLogin) return navigate(ROUTES.ZolvaMobileVerificationInfo)
  if (!device.isTablet) return navigate(ROUTES.TutorialScreen)
  // Tablets are not made for selfies, so they check no identity.
  skipIdentityCheck()
  navigate(firstStep())
}

function beginAnew() {
  // The last applicant may have left by the back button, which forgets nothing.
  forget('anew')
  store.dispatch(getAvailablePromoCode())
}

async function resume(unfinished: ResumeStatus) {
  beginAnew()
  const { getResumeApplicationProgress } = await fetchCode(() => import('./resumeCheck'))
  if ((await getResumeApplicationProgress(unfinished)) !== 'VALID') return
  if (device.isTablet) skipIdentityCheck()
  store.dispatch(updateResumeFlowType(RESUME_APPLICATION_FLOW.BANNER_RESUME_FLOW))
  navigate(ROUTES.VerifyInfoResumeApplication)
}
