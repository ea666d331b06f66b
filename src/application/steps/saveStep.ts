import { userInfoSelector } from '@/account/zolvaSlice'
import { isAccountHolderSelector } from '@/application/customer/accountHolder'
import { updateIdvToBackend, updateLoanToBackend } from '@/application/idvSlice'
import { saveResumeApplicationDataInStorage } from '@/application/resume/saveMarker'
import { readApplication } from '@/application/saving/applicationForms'
import type { SaveRequest } from '@/application/saving/types'
import type { ApplicationForms } from '@/core/records/application'
import { store } from '@/core/store'
import type { RouteName } from '@/core/tables/routes'

type Step = Pick<SaveRequest, 'showLoading' | 'checkCustomerType' | 'successCallback'> & {
  /** The step to go on at when the application is resumed. */
  stepName: RouteName
  /** What the step has just checked, in place of what its form holds in the store. */
  values: Partial<ApplicationForms>
  /** An account holder who is logged in may be known to this step. */
  knowsAccountHolder?: boolean
}

/**
 * Sends the application as far as it is filled in. A step that gives a `successCallback` waits for the answer there, and
 * has the device remember the application then; the others move on at once.
 */
export function saveStep({ stepName, values, knowsAccountHolder, ...waiting }: Step) {
  const state = store.getState()
  const isAccountHolder = knowsAccountHolder && isAccountHolderSelector(state)
  const request: SaveRequest = {
    ...readApplication(),
    ...values,
    formStatus: 'incomplete',
    stepName,
    ...(knowsAccountHolder && { zolva: isAccountHolder && (userInfoSelector(state) ?? false) }),
    ...waiting,
  }
  store.dispatch(isAccountHolder ? updateLoanToBackend(request) : updateIdvToBackend(request))
  if (!waiting.successCallback) void saveResumeApplicationDataInStorage()
}
