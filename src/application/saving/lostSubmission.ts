import { doubtSubmission } from '@/application/idvSlice'
import { partialResetResumeFlow } from '@/application/resume/resetResume'
import { ResumeApplicationService } from '@/application/resume/resumeApplicationService'
import { hashApplicant } from '@/application/resume/hashApplicant'
import { showAlert } from '@/core/alerts'
import { showFailure } from '@/core/callGateway'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { applicationRecord } from '@/core/helpers/applicationRecord'
import { goBack } from '@/core/navigation'
import { withOverlay } from '@/core/overlay'
import { store } from '@/core/store'
import { RESUME_APPLICATION_PROGRESS } from '@/core/tables/resume'
import { ROUTES } from '@/core/tables/routes'
import { openContactFromAlert } from '@/shared/flow/openContactFromAlert'
import { startOver } from '@/shared/flow/flowReset'
import { clearDataAfter } from '@/shared/flow/clearDataAfter'
import { hasSubmittedApplication, showAlreadySubmitted } from './hasSubmittedApplication'

const { COMPLETED, INVALID_HASH } = RESUME_APPLICATION_PROGRESS

/**
 * Asks the lender whether the submitted application has arrived, if the answer to its submission got lost.
 * - `none`: it hasn't arrived, or no answer got lost.
 * - `arrived`: the lender has it.
 * - `unknown`: the applicant has left, or the app couldn't find out, which an alert shows.
 */
export async function checkLostSubmission(): Promise<'none' | 'arrived' | 'unknown'> {
  const lostSubmission = store.getState().idv.inDoubt
  if (!lostSubmission) return 'none'
  const answer = await withOverlay(() => ResumeApplicationService.checkResumeApplicationProgress(lostSubmission))
  // The applicant has left meanwhile. The home screen shows the status later.
  if (store.getState().idv.inDoubt !== lostSubmission) return 'unknown'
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
 * Returns whether the applicant has already submitted an application from this phone. If the answer to that submission
 * got lost, first asks the lender whether the application has arrived. If the lender doesn't confirm the arrival,
 * returns false. Never asks about the form that is being filled in now (`currentFormId`).
 */
export async function checkSubmittedApplication(customerId: string | undefined, currentFormId?: string | null) {
  const { formId, mobile = '', ...sent } = (await applicationRecord.readUnconfirmed()) ?? {}
  // `checkLostSubmission` asks about the current form.
  if (customerId && formId && formId !== currentFormId && sent.customerId === customerId) {
    const application = { formId, token: hashApplicant(customerId, mobile) }
    const answer = await withOverlay(() => ResumeApplicationService.checkResumeApplicationProgress(application, true))
    if (answer.outcome === 'good' && answer.data?.progress === COMPLETED) await applicationRecord.confirmReceipt(formId)
  }
  return hasSubmittedApplication(customerId)
}

/**
 * Closes the alert about a lost answer, and asks the lender whether the application has arrived. If it hasn't, an alert
 * says so. If it has, calls `sendAgain` to get its reference number. If the application has no form id, the lender
 * can't be asked, so the contact screen opens.
 */
export async function resolveLostSubmission(sendAgain: () => void) {
  // No step was answered before, so there is no form id. Only the lender's staff can look for the application.
  if (!store.getState().idv.inDoubt) return openContactFromAlert()
  goBack()
  const found = await checkLostSubmission()
  if (found === 'none') showAlert({ message: 'preview:not_arrived' })
  if (found === 'arrived') sendAgain()
}

/**
 * Ends an application that the lender has, but for which it returns no reference number. An alert says that the
 * application was submitted. Its button clears the application and opens the home screen. This phone remembers that the
 * lender has it.
 */
export async function endWithoutReferenceNumber() {
  const { inDoubt } = store.getState().idv
  if (inDoubt) await applicationRecord.confirmReceipt(inDoubt.formId).catch(captureErrorWithExtraData)
  showAlreadySubmitted(endApplication)
}

function endApplication() {
  clearDataAfter('finished')
  void partialResetResumeFlow()
  startOver(ROUTES.HomeScreen)
}
