import { documentSubmissionAction } from '@/application/saving/documentSubmissionSaga'
import { getAvailablePromoCodeAction, validatePromoCodeAction } from '@/application/saving/promoCodeSaga'
import { updateIdvToBackendAction, updateLoanToBackendAction } from '@/application/saving/saveSaga'
import { onEvery } from '@/core/workflow'
import { identitySaga } from './identitySaga'
import {
  applyRetakeIdvApplication,
  documentSubmission,
  exchangeRetakeIdvToken,
  getAvailablePromoCode,
  updateIdvToBackend,
  updateLoanToBackend,
  validatePromoCode,
} from './idvSlice'
import { applyRetakeIdvAction, exchangeRetakeIdvTokenAction } from './retakeSaga'

/** Verifying the applicant's identity, and saving the application. */
export function* rootIdvSaga() {
  yield* onEvery(updateIdvToBackend, updateIdvToBackendAction)
  yield* onEvery(updateLoanToBackend, updateLoanToBackendAction)
  yield* onEvery(getAvailablePromoCode, getAvailablePromoCodeAction)
  yield* onEvery(validatePromoCode, validatePromoCodeAction)
  yield* onEvery(documentSubmission, documentSubmissionAction)
  yield* onEvery(applyRetakeIdvApplication, applyRetakeIdvAction)
  yield* onEvery(exchangeRetakeIdvToken, exchangeRetakeIdvTokenAction)
  yield* identitySaga()
}
