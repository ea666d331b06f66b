/*
 * Joins the reducers of three topics into one Redux slice and derives the action creators and
 * selectors from it. A dispatched action runs the reducer of its name on the `idv` state, and the
 * selectors read the result back from the root state. Two selectors build objects and are
 * memoised; the others hand out a field as it is. The topics share one flat state, so a reducer of
 * one topic can change what screens of another one read.
 */
import { createSelector, createSlice } from '@reduxjs/toolkit'
import { identityReducers } from './idv/identityReducers'
import { retakeReducers } from './idv/retakeReducers'
import { idvState, type IdvState } from './idvState'
import { savingReducers } from './saving/savingReducers'

export { idvState, type IdvState }

/**
 * Input of the memoised selectors below. A change gives the slice a new state object, so they
 * build a new result after any change in the slice and return the same object otherwise. Without
 * the memo, each call would return a new object, which looks like a change to react-redux and
 * renders the component again.
 */
const wholeState = (state: IdvState) => state

/** The state of the identity check, and of saving and submitting the application. */
export const idvSlice = createSlice({
  name: 'idv',
  initialState: idvState,
  reducers: { ...identityReducers, ...retakeReducers, ...savingReducers },
  selectors: {
    // Null before the card is photographed and again after `resetEkycAttempt`, so callers have to
    // handle null. The same holds for `ocrToken`.
    ecoTrxIdSelector: state => state.ecoTrxId,
    ocrTokenSelector: state => state.ocrToken,
    // Not part of `initialAttempt`, so unlike the two values above it is kept when a new attempt
    // starts.
    authAccessTokenSelector: state => state.authAccessToken,
    idvSessionSettingSelector: createSelector([wholeState], ({ ecoTrxId, iamSmartTrxId, idvSessionId }) => ({
      ecoTrxId,
      iamSmartTrxId,
      idvSessionId,
    })),
    idvSettingSelector: createSelector([wholeState], state => ({
      hkidVersion: state.hkidVersion,
      hkidScanAttemptCount: state.hkidScanAttemptCount,
      selfieAttemptCount: state.selfieAttemptCount,
      colorTUSelfieAttemptCount: state.colorTUSelfieAttemptCount,
    })),
    idvResultSelector: state => state.idvResult,
    selfieResponseSelector: state => state.selfieResponse,
    skipIdvSelector: state => state.skipIdv,
    retakeIdvSecretSelector: state => state.retakeIdvSecret,
    documentsSubmittedSelector: state => state.documentsSubmitted,
    showEmploymentStatusListViewSelector: state => state.showEmploymentStatusListView,
    tutorialVideoPlayedSelector: state => state.tutorialVideoPlayedStatus,
    idvHkIdInfoSelector: state => state.hkidInfo,
    formResponseSelector: state => state.form,
    processingSelector: state => state.processing,
    promoLoadingSelector: state => state.loading,
    // Tells whether the lender has promotions at all, not which code was entered.
    promoCodeSelector: state => state.promoCodeAvailable,
    // Either false or the result object of the last check, so test for false before reading its
    // fields.
    validPromoCodeSelector: state => state.validPromoCode,
  },
})

/**
 * Each name here has to be a key in one of the three reducer maps, because `createSlice` makes the
 * action from it: `processing` gives the type `idv/processing`. Renaming a reducer changes its
 * action type too.
 */
export const {
  submitIdvDocument,
  submitIdvDocumentSuccess,
  submitIdvDocumentFailure,
  submitSelfieDocument,
  submitSelfieDocumentSuccess,
  submitSelfieDocumentFailure,
  submitSelfieDocumentWithFailedReason,
  checkIdvResult,
  checkIdvResultSuccess,
  checkIdvResultFailure,
  resetEkycAttempt,
  setSkipIdv,
  setTutorialVideoPlayedStatus,
  updateIdvSessionId,
  updateIamSmartTrxId,
  resetIdvSession,
  updateIdvHkidInfo,
  resetIdvState,
  authenticateRetakeIdvRequestSuccess,
  setRetakeIdvSecret,
  exchangeRetakeIdvToken,
  exchangeRetakeIdvTokenSuccess,
  exchangeRetakeIdvTokenFailure,
  applyRetakeIdvApplication,
  applyRetakeIdvApplicationSuccess,
  applyRetakeIdvApplicationFailure,
  updateIdvToBackend,
  updateIdvToBackendSuccess,
  updateIdvToBackendFailure,
  updateLoanToBackend,
  updateLoanToBackendSuccess,
  updateLoanToBackendFailure,
  processing,
  doubtSubmission,
  getAvailablePromoCode,
  getAvailablePromoCodeSuccess,
  getAvailablePromoCodeFailure,
  validatePromoCode,
  validatePromoCodeSuccess,
  validatePromoCodeFailure,
  documentSubmission,
  documentSubmissionSuccess,
  documentSubmissionFailure,
  shouldShowEmploymentStatusListView,
} = idvSlice.actions

/**
 * These take the root state, not the state of the slice. They look for the slice under `idv`, so
 * its reducer has to be mounted under that key.
 */
export const {
  ecoTrxIdSelector,
  ocrTokenSelector,
  authAccessTokenSelector,
  idvSessionSettingSelector,
  idvSettingSelector,
  idvResultSelector,
  selfieResponseSelector,
  skipIdvSelector,
  retakeIdvSecretSelector,
  documentsSubmittedSelector,
  showEmploymentStatusListViewSelector,
  tutorialVideoPlayedSelector,
  idvHkIdInfoSelector,
  formResponseSelector,
  processingSelector,
  promoLoadingSelector,
  promoCodeSelector,
  validPromoCodeSelector,
} = idvSlice.selectors
