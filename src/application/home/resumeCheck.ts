import { isLoginSelector, userInfoSelector } from '@/account/zolvaSlice'
import { isExistingCustomerSelector } from '@/application/customer/customerSlice'
import {
  addDays,
  getResumeApplStatus,
  normalizeToHour,
  saveResumeStatus,
  type ResumeStatus,
} from '@/application/resume/resumeStatus'
import { partialResetResumeFlow, resumeApplicationUtils } from '@/application/resume/resetResume'
import { checkResumeApplicatonProgress } from '@/application/resume/resumeApplicationSaga'
import { updateResumeStatus } from '@/application/resume/resumeApplicationSlice'
import { hashApplicant } from '@/application/resume/hashApplicant'
import { showAlert } from '@/core/alerts'
import { showFailure } from '@/core/callGateway'
import { applicationRecord } from '@/core/helpers/applicationRecord'
import { getCurrentRouteName, goBack } from '@/core/navigation'
import { store } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { STL_STAGE } from '@/core/tables/stages'
import { getCurrentStageSuccess } from '@/offer/online/stlSlice'
import { isConnected } from '@/platform/reachability'

/**
 * Whether an unfinished application can be resumed. `VALID`: yes. `OVER`: no longer. `OTHERS`: not by the customer who
 * is logged in, because it is another person's. `UNKNOWN`: the app couldn't find it out now.
 */
export type ResumeCheckResult = 'VALID' | 'OVER' | 'OTHERS' | 'UNKNOWN'

/**
 * Checks in the background whether an unfinished application can still be resumed, and returns the result. If it can
 * (`VALID`), updates its expiry date on this phone. If it no longer can (`OVER`), removes it from this phone, and
 * usually an alert shows why. Only for the home screen: if another screen or a popup is in front when the lender
 * answers, returns `UNKNOWN`.
 */
export async function processResumeStatus(resumeStatus: ResumeStatus) {
  const progress = await getResumeApplicationProgress(resumeStatus, true)
  if (progress === 'VALID') await updateExpiryDate(resumeStatus)
  if (progress === 'OVER') await partialResetResumeFlow()
  return progress
}

/** True while a check runs that the customer started with the button. A background check would cancel its request. */
let isRequestedByCustomer = false

/**
 * Asks the lender whether an unfinished application can still be resumed. Returns:
 * - `VALID`: it can.
 * - `OVER`: it can't. Usually an alert shows why. Its button removes the application from this phone and clears all
 *   forms.
 * - `OTHERS`: another customer is logged in. The lender isn't asked.
 * - `UNKNOWN`: the app couldn't find it out now. Usually an alert shows this, unless the check is `silent`.
 *
 * Pass `silent` for checks that the home screen starts by itself. They show no loading overlay. If another screen or a
 * popup is in front when the answer comes, they return `UNKNOWN`.
 */
export async function getResumeApplicationProgress(
  { resumeFormId: formId, userInfo: token }: ResumeStatus,
  silent = false,
): Promise<ResumeCheckResult> {
  if (!formId || !token) return 'OVER'
  if (!isForLoggedInCustomer(token)) return 'OTHERS'
  // Even a silent request may show the alert that the phone is offline.
  if (silent && (!(await isConnected()) || isRequestedByCustomer)) return 'UNKNOWN'
  isRequestedByCustomer = !silent
  const answer = await checkResumeApplicatonProgress({ formId, token }, silent)
  if (!silent) isRequestedByCustomer = false
  const progress = answer.outcome === 'good' ? answer.data?.progress : undefined
  // After any other refusal, the lender no longer has the application.
  if (answer.outcome === 'lost' || (answer.outcome === 'refused' && answer.isShown)) {
    if (!silent) showFailure(answer)
    return 'UNKNOWN'
  }
  // No alert over another screen. The home screen checks again when it is back in front.
  if (silent && getCurrentRouteName() !== ROUTES.HomeScreen) return 'UNKNOWN'
  if (progress === 'VALID') return progress
  if (progress === 'COMPLETED' && (await applicationRecord.confirmReceipt(formId))) {
    store.dispatch(getCurrentStageSuccess({ currentStage: STL_STAGE.LOAN_PROCESSING_STAGE }))
  }
  showEndAlert(progress === 'COMPLETED' ? 'appl_completed' : 'appl_expired')
  return 'OVER'
}

/**
 * Returns whether the application belongs to the customer who is logged in. Always true for visitors, who prove later
 * who they are.
 */
function isForLoggedInCustomer(applicantHash: string) {
  const state = store.getState()
  const holder = isLoginSelector(state) && userInfoSelector(state)
  if (!holder) return true
  return hashApplicant(holder.customerId, holder.mobile) === applicantHash
}

const showEndAlert = (end: 'appl_completed' | 'appl_expired') =>
  showAlert(
    {
      header: `resumeApplication:${end}.title`,
      message: `resumeApplication:${end}.description`,
      primaryBtnTitle: `resumeApplication:${end}.ok_got_it`,
    },
    { showCloseIcon: false, primaryBtnOnClick: () => void resumeApplicationUtils().then(goBack) },
  )

/**
 * Updates the expiry date on this phone. The lender may have changed for how many days an application can be resumed.
 */
async function updateExpiryDate(resumeStatus: ResumeStatus) {
  const { resumeApplication, ...state } = store.getState()
  const { resumeAppCreatedDate, resumeAppExpiryDate, resumeExpiryDays = 0 } = resumeApplication
  const expireDate =
    resumeAppExpiryDate || addDays(new Date(resumeAppCreatedDate || resumeStatus.createDate), resumeExpiryDays)
  if (normalizeToHour(expireDate) === normalizeToHour(resumeStatus.expireDate)) return
  await saveResumeStatus({
    ...resumeStatus,
    expireDate,
    isExistingCust: isExistingCustomerSelector(state),
    isZolvaUser: isLoginSelector(state),
  })
  const saved = await getResumeApplStatus()
  if (saved && saved.expireDate !== resumeStatus.expireDate) store.dispatch(updateResumeStatus(saved))
}
