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
import { clearResumeStatus } from './marker'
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

/** Forgets the unfinished application, on the device and here. What is in the forms stays. */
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

/** The same, with all that was in the forms and what iAM Smart has told. */
export async function resumeApplicationUtils() {
  store.dispatch(updateTempIAMSmartFormInfo({}))
  store.dispatch(updateTempIAMSmartFlowStatus(false))
  await partialResetResumeFlow()
  store.dispatch(updateIAMSmartFlowStatus(false))
  store.dispatch(updateIAMSmartFormInfo(FormFillingEmptySet))
  formStore.dispatch({ type: RESET_FORM })
}
