import {
  updateIAMSmartFlowStatus,
  updateIAMSmartFormInfo,
  updateTempIAMSmartFlowStatus,
  updateTempIAMSmartFormInfo,
} from '@/application/iamSmart/iAMSmartSlice'
import { updateIamSmartTrxId } from '@/application/idvSlice'
import { store } from '@/core/store'
import { FormFillingEmptySet } from '@/core/tables/iamSmart'
import { DEFAULT_RESUME_PAYLOAD } from '@/core/tables/resume'
import { formStore, RESET_FORM } from '@/forms/formStore'
import { clearResumeStatus } from './resumeStatus'
import {
  updateResumeAppCreatedDate,
  updateResumeAppEcoTrxId,
  updateResumeAppExpiryDate,
  updateResumeDeepLinkHashValue,
  updateResumeFlowType,
  updateResumeFormId,
  updateResumeScreenName,
  updateResumeStatus,
} from './resumeApplicationSlice'

/**
 * Makes this phone forget that there is an unfinished application, so that the home screen no longer offers to resume
 * it. The forms keep their answers, and the lender keeps the application.
 */
export async function partialResetResumeFlow() {
  await clearResumeStatus()
  store.dispatch(updateIamSmartTrxId(''))
  store.dispatch(updateResumeStatus(DEFAULT_RESUME_PAYLOAD))
  store.dispatch(updateResumeScreenName(''))
  store.dispatch(updateResumeFormId(''))
  store.dispatch(updateResumeAppExpiryDate(''))
  store.dispatch(updateResumeAppCreatedDate(''))
  store.dispatch(updateResumeAppEcoTrxId(''))
  store.dispatch(updateResumeFlowType('NONE'))
  store.dispatch(updateResumeDeepLinkHashValue(''))
}

/**
 * Makes this phone forget the unfinished application. Also clears all forms of the app, and the data from iAM Smart.
 */
export async function resumeApplicationUtils() {
  store.dispatch(updateTempIAMSmartFormInfo({}))
  store.dispatch(updateTempIAMSmartFlowStatus(false))
  await partialResetResumeFlow()
  store.dispatch(updateIAMSmartFlowStatus(false))
  store.dispatch(updateIAMSmartFormInfo(FormFillingEmptySet))
  formStore.dispatch({ type: RESET_FORM })
}
