import { doubtSubmission } from '@/application/idvSlice'
import { partialResetResumeFlow } from '@/application/resume/resetResume'
import { ResumeApplicationService } from '@/application/resume/resumeApplicationService'
import { makeResumeKey } from '@/application/resume/resumeKey'
import { showAlert } from '@/core/alerts'
import { showFailure } from '@/core/callGateway'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { applicationRecord } from '@/core/helpers/applicationRecord'
import { goBack } from '@/core/navigation'
import { withOverlay } from '@/core/overlay'
import { store } from '@/core/store'
import { RESUME_APPLICATION_PROGRESS } from '@/core/tables/resume'
import { ROUTES } from '@/core/tables/routes'
import { askStaff } from '@/shared/flow/askStaff'
import { startOver } from '@/shared/flow/flowReset'
import { forget } from '@/shared/flow/forget'
import { isSubmitted, tellSubmitted } from './isSubmitted'

const { COMPLETED, INVALID_HASH } = RESUME_APPLICATION_PROGRESS

/**
 * What became of a submission whose answer got lost. `none`: there is none, or it has not arrived. `unknown`: the applicant
 * has read that nobody can tell just now.
 */
export async function findSubmission(): Promise<'none' | 'arrived' | 'unknown'> {
  const doubt = store.getState().idv.inDoubt
  if (!doubt) return 'none'
  const answer = await withOverlay(() => ResumeApplicationService.checkResumeApplicationProgress(doubt))
  // The applicant has left meanwhile. Home will tell.
  if (store.getState().idv.inDoubt !== doubt) return 'unknown'
  const progress = answer.outcome === 'good' ? answer.data?.progress : undefined
  if (progress === COMPLETED) return 'arrived'
  if (!progress || progress === INVALID_HASH) {
    showFailure(answer.outcome === 'good' ? { outcome: 'lost', isShown: false } : answer)
    return 'unknown'
  }
  store.dispatch(doubtSubmission(null))
  return 'none'
}

/**
 * The same as `isSubmitted` for whoever begins anew, perhaps without having heard what became of the last application: then
 * the lender is asked. Without an answer nobody is kept from going on.
 */
export async function hasApplied(customerId: string | undefined, newFormId?: string | null) {
  const { formId, mobile = '', ...sent } = (await applicationRecord.readUnconfirmed()) ?? {}
  if (customerId && formId && formId !== newFormId && sent.customerId === customerId) {
    const application = { formId, token: makeResumeKey(customerId, mobile) }
    const answer = await withOverlay(() => ResumeApplicationService.checkResumeApplicationProgress(application, true))
    if (answer.outcome === 'good' && answer.data?.progress === COMPLETED) await applicationRecord.confirmReceipt(formId)
  }
  return isSubmitted(customerId)
}

/** What the alert about the lost answer leads to. The lender gives its number to whoever sends the same form again. */
export async function lookAtSubmission(sendAgain: () => void) {
  // Whoever has heard nothing of the steps before either doesn't know the form's number, and can't ask for it.
  if (!store.getState().idv.inDoubt) return askStaff()
  goBack()
  const found = await findSubmission()
  if (found === 'none') showAlert({ message: 'preview:not_arrived' })
  if (found === 'arrived') sendAgain()
}

/** The lender has the application and doesn't give its number. So home tells what is known without. */
export async function endWithoutNumber() {
  const { inDoubt } = store.getState().idv
  if (inDoubt) await applicationRecord.confirmReceipt(inDoubt.formId).catch(captureErrorWithExtraData)
  tellSubmitted(endApplication)
}

function endApplication() {
  forget('finished')
  void partialResetResumeFlow()
  startOver(ROUTES.HomeScreen)
}
