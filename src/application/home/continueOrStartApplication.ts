import { getAvailablePromoCode } from '@/application/idvSlice'
import type { ResumeStatus } from '@/application/resume/resumeStatus'
import { updateResumeFlowType } from '@/application/resume/resumeApplicationSlice'
import { getOpeningScreen } from '@/application/steps/firstStep'
import { trackCurrentScreen, navigate } from '@/core/navigation'
import { store } from '@/core/store'
import { RESUME_APPLICATION_FLOW } from '@/core/tables/resume'
import { ROUTES } from '@/core/tables/routes'
import { loadModule } from '@/platform/sharedCode'
import { beginApplication } from '@/shared/flow/beginApplication'
import { showApplicationStatus } from '@/shared/loanStatus/useLoanStatus'

/**
 * Opens what the button on the home screen leads to:
 * - If the applicant has submitted an application from this phone, requests and shows its status.
 * - Otherwise, if there is an `unfinished` application, clears the forms and opens the screen where the applicant
 *   proves who they are. If the application can't be resumed, that screen doesn't open, and usually an alert shows why.
 * - Otherwise, clears the forms and opens the first screen of a new application.
 */
export async function continueOrStartApplication(unfinished?: ResumeStatus) {
  const isHere = trackCurrentScreen()
  const resumeUnfinished = unfinished && (() => void resume(unfinished))
  if (await showApplicationStatus(resumeUnfinished)) return void store.dispatch(getAvailablePromoCode())
  if (!isHere()) return
  if (resumeUnfinished) return resumeUnfinished()
  beginApplication()
  navigate(getOpeningScreen(ROUTES.TutorialScreen))
}

/** Clears the forms. Then asks the applicant to prove who they are, if the application can still be resumed. */
async function resume(unfinished: ResumeStatus) {
  beginApplication()
  const isHere = trackCurrentScreen()
  const { getResumeApplicationProgress } = await loadModule(() => import('./resumeCheck'))
  if ((await getResumeApplicationProgress(unfinished)) !== 'VALID' || !isHere()) return
  store.dispatch(updateResumeFlowType(RESUME_APPLICATION_FLOW.BANNER_RESUME_FLOW))
  navigate(ROUTES.VerifyInfoResumeApplication)
}
