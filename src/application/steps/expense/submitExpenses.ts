import { isApplicantLoggedInSelector } from '@/application/customer/isApplicantLoggedIn'
import { isExistingCustomerSelector } from '@/application/customer/customerSlice'
import { partialResetResumeFlow } from '@/application/resume/resetResume'
import { resumeApplicationStatus } from '@/application/resume/resumeApplicationSaga'
import { resumeFormIdSelector } from '@/application/resume/resumeApplicationSlice'
import { rememberUnfinishedApplication } from '@/application/resume/rememberUnfinishedApplication'
import { trackCurrentScreen, navigate } from '@/core/navigation'
import { withOverlay } from '@/core/overlay'
import type { ApplicationForms } from '@/core/records/application'
import { store, type RootState } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { isConnected } from '@/platform/reachability'
import { showNotice } from '@/shared/notices/popUps'
import { saveStep } from '../saveStep'

/**
 * Returns whether the applicant is an existing customer or logged in. Then the lender already has their home address
 * and employer, so they needn't enter them.
 */
export const isKnownToLenderSelector = (state: Pick<RootState, 'zolva' | 'customer'>) =>
  isApplicantLoggedInSelector(state) || isExistingCustomerSelector(state)

const NO_APPLICATION = {
  mobileNo: null,
  custId: null,
  formId1: null,
  appResumeAppStatus1: null,
  formId2: null,
  appResumeAppStatus2: null,
}

/**
 * Saves the expenses and opens the next step: the home address or, if the lender knows the applicant, the preview. The
 * preview opens only after the lender has saved the answers. If a logged-in customer has started a new application,
 * first discards their older unfinished one.
 */
export async function submitExpenses(expenseValues: ApplicationForms['expenseValues']) {
  const state = store.getState()
  const step = { stepName: ROUTES.Expense, values: { expenseValues }, isForLoggedInToo: true } as const
  if (!isKnownToLenderSelector(state)) {
    saveStep(step)
    return navigate(ROUTES.Residential)
  }
  const isHere = trackCurrentScreen()
  const save = () =>
    saveStep({
      ...step,
      showLoading: true,
      successCallback({ formId }) {
        void rememberUnfinishedApplication(undefined, formId)
        if (isHere()) navigate(ROUTES.Preview)
      },
    })
  const isNewForLoggedIn = isApplicantLoggedInSelector(state) && !resumeFormIdSelector(state)
  const isReady = !isNewForLoggedIn || (await discardOlderApplication())
  // The next applicant must not get these answers.
  if (!isHere()) return
  if (isReady) return save()
  // If the phone is offline, the HTTP client has already shown an alert.
  if ((await isConnected()) !== false) showNotice({ message: 'common:TRY_LATER', onClose: save })
}

/**
 * Reports to the lender that a logged-in customer has started a new application, and removes the older one from this
 * phone. Returns false if the report fails.
 */
const discardOlderApplication = () =>
  withOverlay(async () => {
    const answer = await resumeApplicationStatus(NO_APPLICATION)
    if (answer.outcome !== 'good') return false
    await partialResetResumeFlow()
    return true
  })
