import type { PayloadAction } from '@reduxjs/toolkit'
import { set, type IdvState, type Reducers } from '@/application/idvState'
import type { DocumentSubmission, SaveRequest } from './types'

export const savingReducers = {
  updateIdvToBackend(_state, _action: PayloadAction<SaveRequest>) {},
  updateIdvToBackendSuccess: set('form'),
  updateIdvToBackendFailure: set('updateIdvToBackendError'),
  updateLoanToBackend(_state, _action: PayloadAction<SaveRequest>) {},
  updateLoanToBackendSuccess: set('form'),
  updateLoanToBackendFailure() {},
  processing: set('processing'),
  doubtSubmission: set('inDoubt'),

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
  validatePromoCode(state, _action: PayloadAction<{ promoCode: string; successCallback?: () => void }>) {
    state.loading = true
  },
  /** False clears the last result. */
  validatePromoCodeSuccess(state, { payload }: PayloadAction<IdvState['validPromoCode']>) {
    state.validPromoCode = payload
    state.loading = false
  },
  validatePromoCodeFailure(state) {
    state.validPromoCode = false
    state.loading = false
  },
  documentSubmission(_state, _action: PayloadAction<DocumentSubmission>) {},
  documentSubmissionSuccess(state, _answer: PayloadAction<unknown>) {
    state.documentsSubmitted = true
  },
  documentSubmissionFailure(_state, _error: PayloadAction<unknown>) {},
  changeOccupation: set('occupation'),
  shouldShowEmploymentStatusListView: set('showEmploymentStatusListView'),
} satisfies Reducers
