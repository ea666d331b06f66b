/*
 * Links each action to the saga that does its work; the reducers send nothing themselves.
 */
import {
  documentSubmission,
  getAvailablePromoCode,
  updateIdvToBackend,
  updateLoanToBackend,
  validatePromoCode,
} from '@/application/idvSlice'
import { onEvery, onLeading } from '@/core/sagaWatchers'
import { documentSubmissionAction } from './documentSubmissionSaga'
import { getAvailablePromoCodeAction, validatePromoCodeAction } from './promoCodeSaga'
import { updateIdvToBackendAction, updateLoanToBackendAction } from './saveSaga'

/** Handles the actions about saving and submitting the application, promotion codes and documents. */
export function* savingSaga() {
  // While `processing` is set, a further save sends nothing and ends in `failureCallback`.
  yield* onEvery(updateIdvToBackend, updateIdvToBackendAction)
  yield* onEvery(updateLoanToBackend, updateLoanToBackendAction)
  // The reducer sets `loading` before the saga runs; the success or failure action clears it.
  yield* onEvery(getAvailablePromoCode, getAvailablePromoCodeAction)
  yield* onEvery(validatePromoCode, validatePromoCodeAction)
  yield* onLeading(documentSubmission, documentSubmissionAction)
}
