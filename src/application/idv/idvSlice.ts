import { createSelector, createSlice, type PayloadAction } from '@reduxjs/toolkit'
import type { HkidInfo } from '@/core/records/application'
import type { Capture } from '@/core/records/capture'
import type {
  DocumentSubmission,
  PromoCodeResult,
  RecognisedCard,
  RetakeApplication,
  RetakeSecret,
  SavedApplication,
  SaveRequest,
} from './types'

type RetakeReply = { resultStatus?: string; lastIdvMethod?: string; idvSessionId?: string | null }

/** Verifying the applicant's identity, and saving the application. */
export type IdvState = {
  /** Promo codes are on offer when this is anything but false or empty. */
  promoCodeAvailable?: boolean | string
  validPromoCode: PromoCodeResult | false
  /** A promo-code request is running. */
  loading: boolean
  /** The gateway's answer to the last good save. */
  form: SavedApplication | null
  updateIdvToBackendError: unknown
  /** The final submission is running. */
  processing: boolean

  /** The card scan's transaction and tokens. */
  ecoTrxId: string | null
  ocrToken: string | null
  authAccessToken: string
  idvSessionId: string | null
  iamSmartTrxId?: string | null
  skipIdv: boolean
  /** Of the last scanned card: the year of its issue. */
  hkidVersion?: string | null
  selfieResponse: RecognisedCard
  /** Verdicts on the card and on the selfie: "pass", "fail" or another text, in any case. */
  idvResult: { loading: boolean; daResult: string; msResult: string }
  /** Those whose upload failed don't count. */
  hkidScanAttemptCount: number
  selfieAttemptCount: number
  /** Selfies that were refused while they were taken. */
  colorTUSelfieAttemptCount: number
  /** By card version: the countdown of the tutorial has run out once. */
  tutorialVideoPlayedStatus: Record<'2003' | '2018', boolean>

  retakeIdvObj: RetakeReply | null
  retakeIdvSecret: RetakeSecret
  /** Kept for the retake that goes through iAM Smart. */
  hkidInfo?: HkidInfo

  documentsSubmitted: boolean
  occupation: boolean
  /** The occupation step begins with the list of employment statuses. */
  showEmploymentStatusListView: boolean
}

/** Before the first card scan. */
const freshAttempt = {
  ecoTrxId: null,
  ocrToken: null,
  selfieResponse: {
    surname: '',
    givenname: '',
    chineseSurname: '',
    chineseGivenname: '',
    customerId: '',
    gender: '',
    dob: null,
    hkpr: null,
    customerType: null,
  },
  idvResult: { loading: false, daResult: '', msResult: '' },
  hkidScanAttemptCount: 0,
  selfieAttemptCount: 0,
  colorTUSelfieAttemptCount: 0,
  tutorialVideoPlayedStatus: { '2003': false, '2018': false },
}

export const idvState: IdvState = {
  promoCodeAvailable: false,
  validPromoCode: false,
  loading: false,
  form: null,
  updateIdvToBackendError: null,
  processing: false,
  ...freshAttempt,
  authAccessToken: '',
  idvSessionId: null,
  skipIdv: false,
  hkidVersion: null,
  retakeIdvObj: null,
  retakeIdvSecret: { referenceNo: '', token: '' },
  documentsSubmitted: false,
  occupation: true,
  showEmploymentStatusListView: true,
}

const wholeState = (state: IdvState) => state

/** A reducer that keeps its payload in one field. */
const set =
  <Field extends keyof IdvState>(field: Field) =>
  (state: IdvState, { payload }: PayloadAction<IdvState[Field]>) => {
    state[field] = payload
  }

/** Actions without an effect here wake the workflows of the application. */
export const idvSlice = createSlice({
  name: 'idv',
  initialState: idvState,
  reducers: {
    // Card and selfie
    submitIdvDocument(state, { payload }: PayloadAction<Capture[]>) {
      state.hkidScanAttemptCount++
      state.hkidVersion = payload[0]?.hkidVersion
    },
    submitIdvDocumentSuccess(
      state,
      { payload }: PayloadAction<Pick<IdvState, 'ecoTrxId' | 'authAccessToken'> & { ocrToken?: string | null }>,
    ) {
      state.ecoTrxId = payload.ecoTrxId
      state.authAccessToken = payload.authAccessToken
      state.ocrToken = payload.ocrToken ?? null
    },
    submitIdvDocumentFailure(state, _reason: PayloadAction<unknown>) {
      state.hkidScanAttemptCount--
    },
    submitSelfieDocument(state, _action: PayloadAction<Capture[]>) {
      state.selfieAttemptCount++
    },
    submitSelfieDocumentSuccess: set('selfieResponse'),
    submitSelfieDocumentFailure(state, _reason: PayloadAction<unknown>) {
      state.selfieAttemptCount--
    },
    submitSelfieDocumentWithFailedReason(
      state,
      _action: PayloadAction<Capture[] & { error?: string; errorCode?: string | number }>,
    ) {
      state.colorTUSelfieAttemptCount++
    },
    checkIdvResult(state, _action: PayloadAction<{ ecoTrxId: string; service?: 'DA'; ocrToken?: string | null }>) {
      state.idvResult.loading = true
    },
    checkIdvResultSuccess(
      state,
      { payload }: PayloadAction<{ daResult?: string; msResult?: string; ocrResult?: RecognisedCard | null }>,
    ) {
      state.idvResult.loading = false
      state.idvResult.daResult = payload.daResult || state.idvResult.daResult
      state.idvResult.msResult = payload.msResult || state.idvResult.msResult
      state.selfieResponse = payload.ocrResult ?? state.selfieResponse
    },
    checkIdvResultFailure(state, _reason: PayloadAction<unknown>) {
      state.idvResult = freshAttempt.idvResult
    },
    /** The last card's access token stays until the next card is sent. */
    resetEkycAttempt(state) {
      Object.assign(state, freshAttempt)
    },
    setSkipIdv: set('skipIdv'),
    setTutorialVideoPlayedStatus: set('tutorialVideoPlayedStatus'),
    updateIdvSessionId: set('idvSessionId'),
    updateIamSmartTrxId: set('iamSmartTrxId'),
    resetIdvSession(state) {
      state.idvSessionId = null
    },
    updateIdvHkidInfo: set('hkidInfo'),
    resetIdvState: () => idvState,

    // Verifying once more for an application that was sent
    authenticateRetakeIdvRequestSuccess: set('retakeIdvObj'),
    setRetakeIdvSecret: set('retakeIdvSecret'),
    exchangeRetakeIdvToken(_state, _action: PayloadAction<{ referenceNo: string; token: string }>) {},
    exchangeRetakeIdvTokenSuccess(
      state,
      { payload }: PayloadAction<{ referenceNo: string; tempJwtToken: string; lastIdvMethod: string }>,
    ) {
      const { referenceNo, tempJwtToken: token, lastIdvMethod } = payload
      state.retakeIdvSecret = { referenceNo, token, lastIdvMethod }
    },
    exchangeRetakeIdvTokenFailure(_state, _error: PayloadAction<unknown>) {},
    applyRetakeIdvApplication(
      _state,
      _action: PayloadAction<{ body: RetakeApplication; successCallback: (data: { customerType: string }) => void }>,
    ) {},
    applyRetakeIdvApplicationSuccess: set('retakeIdvObj'),
    applyRetakeIdvApplicationFailure(_state, _reason: PayloadAction<unknown>) {},

    // Saving the application: the visitor's, and the account holder's
    updateIdvToBackend(_state, _action: PayloadAction<SaveRequest>) {},
    updateIdvToBackendSuccess: set('form'),
    updateIdvToBackendFailure: set('updateIdvToBackendError'),
    updateLoanToBackend(_state, _action: PayloadAction<SaveRequest>) {},
    updateLoanToBackendSuccess: set('form'),
    updateLoanToBackendFailure() {},
    processing: set('processing'),

    // Beside the application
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
  },
  selectors: {
    selectIdvState: wholeState,
    ecoTrxIdSelector: state => state.ecoTrxId,
    ocrTokenSelector: state => state.ocrToken,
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
    promoCodeSelector: state => state.promoCodeAvailable,
    validPromoCodeSelector: state => state.validPromoCode,
  },
})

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
  getAvailablePromoCode,
  getAvailablePromoCodeSuccess,
  getAvailablePromoCodeFailure,
  validatePromoCode,
  validatePromoCodeSuccess,
  validatePromoCodeFailure,
  documentSubmission,
  documentSubmissionSuccess,
  documentSubmissionFailure,
  changeOccupation,
  shouldShowEmploymentStatusListView,
} = idvSlice.actions

export const {
  selectIdvState,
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
