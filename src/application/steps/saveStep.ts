import { userInfoSelector } from '@/account/zolvaSlice'
import { isApplicantLoggedInSelector } from '@/application/customer/isApplicantLoggedIn'
import { updateIdvToBackend, updateLoanToBackend } from '@/application/idvSlice'
import { rememberUnfinishedApplication } from '@/application/resume/rememberUnfinishedApplication'
import { readApplicationForms } from '@/application/saving/applicationForms'
import type { SaveRequest } from '@/application/saving/types'
import type { ApplicationForms } from '@/core/records/application'
import { store } from '@/core/store'
import type { RouteName } from '@/core/tables/routes'

type Step = Pick<SaveRequest, 'showLoading' | 'checkCustomerType' | 'successCallback'> & {
  /** The name of the step at which the application continues when it is resumed. */
  stepName: RouteName
  /** The answers of this step. The form in the store may not have them yet. */
  values: Partial<ApplicationForms>
  /** Logged-in customers have this step too. Their application is then saved through their account. */
  isForLoggedInToo?: boolean
}

/**
 * Sends all answers so far to the lender, so that the application can be resumed. Doesn't wait for the lender's answer.
 * `values` are the answers of this step. They are sent, but not stored in the form. Pass `isForLoggedInToo` if
 * logged-in customers have this step too.
 * Also calls `rememberUnfinishedApplication`, unless there is a `successCallback`: then the callback must call it.
 */
export function saveStep({ stepName, values, isForLoggedInToo, ...options }: Step) {
  const state = store.getState()
  const isLoggedIn = isForLoggedInToo && isApplicantLoggedInSelector(state)
  const request: SaveRequest = {
    ...readApplicationForms(),
    ...values,
    formStatus: 'incomplete',
    stepName,
    ...(isForLoggedInToo && { zolva: isLoggedIn && (userInfoSelector(state) ?? false) }),
    ...options,
  }
  store.dispatch(isLoggedIn ? updateLoanToBackend(request) : updateIdvToBackend(request))
  if (!options.successCallback) void rememberUnfinishedApplication()
}
