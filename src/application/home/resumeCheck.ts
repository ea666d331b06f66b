import { isLoginSelector, userInfoSelector } from '@/account/zolvaSlice'
import { isExistingCustomerSelector } from '@/application/customer/customerSlice'
import {
  addDays,
  getResumeApplStatus,
  normalizeToHour,
  saveResumeStatus,
  type ResumeStatus,
} from '@/application/resume/marker'
import { partialResetResumeFlow, resumeApplicationUtils } from '@/application/resume/resetResume'
import { checkResumeApplicatonProgress } from '@/application/resume/resumeApplicationSaga'
import { updateResumeStatus } from '@/application/resume/resumeApplicationSlice'
import { makeResumeKey } from '@/application/resume/resumeKey'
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
 * Whether the application can go on. `OTHERS`: not with whoever is logged in now; it waits for its own applicant.
 * `UNKNOWN`: the lender has not answered.
 */
export type ResumeProgress = 'VALID' | 'OVER' | 'OTHERS' | 'UNKNOWN'

/** Home checks the application that it offers to resume, without being asked. */
export async function processResumeStatus(marker: ResumeStatus) {
  const progress = await getResumeApplicationProgress(marker, true)
  if (progress === 'VALID') await keepExpiryInStep(marker)
  if (progress === 'OVER') await partialResetResumeFlow()
  return progress
}

/** The customer has pressed the button and waits. What home asks by itself meanwhile would cancel that request. */
let isAwaited = false

/** Whether the application can still be resumed. If it can't, the customer reads why. */
export async function getResumeApplicationProgress(
  { resumeFormId: formId, userInfo: token }: ResumeStatus,
  silent = false,
): Promise<ResumeProgress> {
  if (!formId || !token) return 'OVER'
  if (!isOfWhoIsLoggedIn(token)) return 'OTHERS'
  // Even a silent call would tell of a lost network.
  if (silent && (!(await isConnected()) || isAwaited)) return 'UNKNOWN'
  isAwaited = !silent
  const answer = await checkResumeApplicatonProgress({ formId, token }, silent)
  if (!silent) isAwaited = false
  const progress = answer.outcome === 'good' ? answer.data?.progress : undefined
  // A lender who refuses doesn't know it any more.
  if (answer.outcome === 'lost' || (answer.outcome === 'refused' && answer.isShown)) {
    if (!silent) showFailure(answer)
    return 'UNKNOWN'
  }
  // Over another screen nobody is told. Home asks again when it is back in front.
  if (silent && getCurrentRouteName() !== ROUTES.HomeScreen) return 'UNKNOWN'
  if (progress === 'VALID') return progress
  if (progress === 'COMPLETED' && (await applicationRecord.confirmReceipt(formId))) {
    store.dispatch(getCurrentStageSuccess({ currentStage: STL_STAGE.LOAN_PROCESSING_STAGE }))
  }
  tellEnd(progress === 'COMPLETED' ? 'appl_completed' : 'appl_expired')
  return 'OVER'
}

/** Whether the application belongs to the account holder who is logged in. Others are asked who they are later. */
function isOfWhoIsLoggedIn(applicant: string) {
  const state = store.getState()
  const holder = isLoginSelector(state) && userInfoSelector(state)
  if (!holder) return true
  return makeResumeKey(holder.customerId, holder.mobile) === applicant
}

const tellEnd = (end: 'appl_completed' | 'appl_expired') =>
  showAlert(
    {
      header: `resumeApplication:${end}.title`,
      message: `resumeApplication:${end}.description`,
      primaryBtnTitle: `resumeApplication:${end}.ok_got_it`,
    },
    { showCloseIcon: false, primaryBtnOnClick: () => void resumeApplicationUtils().then(goBack) },
  )

/** The lender may have changed for how many days an application can be resumed. */
async function keepExpiryInStep(marker: ResumeStatus) {
  const { resumeApplication, ...state } = store.getState()
  const { resumeAppCreatedDate, resumeAppExpiryDate, resumeExpiryDays = 0 } = resumeApplication
  const expireDate =
    resumeAppExpiryDate || addDays(new Date(resumeAppCreatedDate || marker.createDate), resumeExpiryDays)
  if (normalizeToHour(expireDate) === normalizeToHour(marker.expireDate)) return
  await saveResumeStatus({
    ...marker,
    expireDate,
    isExistingCust: isExistingCustomerSelector(state),
    isZolvaUser: isLoginSelector(state),
  })
  const saved = await getResumeApplStatus()
  if (saved && saved.expireDate !== marker.expireDate) store.dispatch(updateResumeStatus(saved))
}
