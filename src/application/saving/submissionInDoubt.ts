import { doubtSubmission } from '@/application/idvSlice'
import { partialResetResumeFlow } from '@/application/resume/resetResume'
import { ResumeApplicationService } from '@/application/resume/resumeApplicationService'
import { showAlert } from '@/core/alerts'
import { tellWhy } from '@/core/ask'
import { goBack } from '@/core/navigation'
import { underOverlay } from '@/core/overlay'
import { store } from '@/core/store'
import { RESUME_APPLICATION_PROGRESS } from '@/core/tables/resume'
import { ROUTES } from '@/core/tables/routes'
import { askStaff } from '@/shared/flow/askStaff'
import { startOver } from '@/shared/flow/flowReset'
import { forget } from '@/shared/flow/forget'
import { tellSubmitted } from './isSubmitted'

const { COMPLETED, INVALID_HASH } = RESUME_APPLICATION_PROGRESS

/**
 * The answer to a submission got lost. Only when the lender says that it has not arrived can it be sent again; in all
 * other cases the applicant reads how it stands.
 */
export async function isNotArrived() {
  const doubt = store.getState().idv.inDoubt
  if (!doubt) return true
  const answer = await underOverlay(() => ResumeApplicationService.checkResumeApplicationProgress(doubt))
  // The applicant has left meanwhile. Home will tell.
  if (store.getState().idv.inDoubt !== doubt) return false
  const progress = answer.outcome === 'good' ? answer.data?.progress : undefined
  if (progress === COMPLETED) {
    tellSubmitted(endApplication)
    return false
  }
  if (!progress || progress === INVALID_HASH) {
    tellWhy(answer.outcome === 'good' ? { outcome: 'lost', isTold: false } : answer)
    return false
  }
  store.dispatch(doubtSubmission(null))
  return true
}

/** What the alert about the lost answer leads to. */
export async function lookAtSubmission() {
  // Whoever has heard nothing of the steps before either doesn't know the form's number, and can't ask for it.
  if (!store.getState().idv.inDoubt) return askStaff()
  goBack()
  if (await isNotArrived()) showAlert({ message: 'preview:not_arrived' })
}

function endApplication() {
  forget('finished')
  void partialResetResumeFlow()
  startOver(ROUTES.HomeScreen)
}
