import { updateIamSmartTrxId } from '@/application/idv/idvSlice'
import { clearResumeStatus } from '@/core/helpers/resumeMarker'
import { store } from '@/core/store'
import { DEFAULT_RESUME_PAYLOAD } from '@/core/tables/resume'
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
