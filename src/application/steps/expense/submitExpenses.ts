import { isAccountHolderSelector } from '@/application/customer/accountHolder'
import { isExistingCustomerSelector } from '@/application/customer/customerSlice'
import { partialResetResumeFlow } from '@/application/resume/resetResume'
import { resumeApplicationStatus } from '@/application/resume/resumeApplicationSaga'
import { resumeFormIdSelector } from '@/application/resume/resumeApplicationSlice'
import { saveResumeApplicationDataInStorage } from '@/application/resume/saveMarker'
import { trackCurrentScreen, navigate } from '@/core/navigation'
import { withOverlay } from '@/core/overlay'
import type { ApplicationForms } from '@/core/records/application'
import { store, type RootState } from '@/core/store'
import { ROUTES } from '@/core/tables/routes'
import { isConnected } from '@/platform/reachability'
import { showNotice } from '@/shared/notices/popUps'
import { saveStep } from '../saveStep'

/** Account holders and customers of old need not tell where they live and work. */
export const isKnownApplicant = (state: Pick<RootState, 'zolva' | 'customer'>) =>
  isAccountHolderSelector(state) || isExistingCustomerSelector(state)

const NOTHING = {
  mobileNo: null,
  custId: null,
  formId1: null,
  appResumeAppStatus1: null,
  formId2: null,
  appResumeAppStatus2: null,
}

export async function submitExpenses(expenseValues: ApplicationForms['expenseValues']) {
  const state = store.getState()
  const step = { stepName: ROUTES.Expense, values: { expenseValues }, knowsAccountHolder: true } as const
  if (!isKnownApplicant(state)) {
    saveStep(step)
    return navigate(ROUTES.Residential)
  }
  const isHere = trackCurrentScreen()
  const save = () =>
    saveStep({
      ...step,
      showLoading: true,
      successCallback({ formId }) {
        void saveResumeApplicationDataInStorage(undefined, formId)
        if (isHere()) navigate(ROUTES.Preview)
      },
    })
  const isOwnBeginning = isAccountHolderSelector(state) && !resumeFormIdSelector(state)
  const isFirst = !isOwnBeginning || (await forgetOlderApplication())
  // By then somebody else may apply, whose answers these are not.
  if (!isHere()) return
  if (isFirst) return save()
  // Without a network the client has said so.
  if ((await isConnected()) !== false) showNotice({ message: 'common:TRY_LATER', onClose: save })
}

/** An account holder begins anew. False: the lender could not be told. */
const forgetOlderApplication = () =>
  withOverlay(async () => {
    const answer = await resumeApplicationStatus(NOTHING)
    if (answer.outcome !== 'good') return false
    await partialResetResumeFlow()
    return true
  })
