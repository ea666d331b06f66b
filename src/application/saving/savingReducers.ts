import type { PayloadAction } from '@reduxjs/toolkit'
import { set, type IdvState, type Reducers } from '@/application/idvState'
import type { DocumentSubmission, SaveRequest } from './types'

export const savingReducers = {
  /** Starts the saga that saves or submits a visitor's application. */
  updateIdvToBackend(_state, _action: PayloadAction<SaveRequest>) {},
  updateIdvToBackendSuccess: set('form'),
  updateIdvToBackendFailure: set('updateIdvToBackendError'),
  /** Starts the saga that saves or submits the application of a logged-in customer. */
  updateLoanToBackend(_state, _action: PayloadAction<SaveRequest>) {},
  updateLoanToBackendSuccess: set('form'),
  updateLoanToBackendFailure() {},
  processing: set('processing'),
  /** Stores a submission whose answer got lost, or null once the lender says that it hasn't arrived. */
  doubtSubmission: set('inDoubt'),

  /** Starts the saga that requests whether the lender has promotions. */
  getAvailablePromoCode(state) {
    state.loading = true
  },
  getAvailablePromoCodeSuccess(state, { payload }: PayloadAction<IdvState['promoCodeAvailable']>) {
    state.promoCodeAvailable = payload
    state.loading = false
  },
  getAvailablePromoCodeFailure(state) {
    state.loading = false
  },
  /** Starts the saga that checks a promotion code. */
  validatePromoCode(state, _action: PayloadAction<{ promoCode: string; successCallback?: () => void }>) {
    state.loading = true
  },
  /** Stores the result for a promotion code. False clears the last one. */
  validatePromoCodeSuccess(state, { payload }: PayloadAction<IdvState['validPromoCode']>) {
    state.validPromoCode = payload
    state.loading = false
  },
  validatePromoCodeFailure(state) {
    state.validPromoCode = false
    state.loading = false
  },
  /** Starts the saga that submits documents. */
  documentSubmission(_state, _action: PayloadAction<DocumentSubmission>) {},
  documentSubmissionSuccess(state, _answer: PayloadAction<unknown>) {
    state.documentsSubmitted = true
  },
  documentSubmissionFailure(_state, _error: PayloadAction<unknown>) {},
  changeOccupation: set('occupation'),
  shouldShowEmploymentStatusListView: set('showEmploymentStatusListView'),
} satisfies Reducers
