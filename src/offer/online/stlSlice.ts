import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import { resetStoreExcept } from '@/core/storeReset'
import { fieldSetter } from '@/core/fieldSetter'
import {
  type Agreement,
  releaseSounds,
  setupSound,
  type SoundSetup,
  unreadAgreement,
  whenSigned,
} from '@/offer/signing/agreement'
import { modifyLoanConfirmationDetail } from '@/offer/signing/loanConfirmationDetail'
import type { LoanDeductionDetail, LoanToConfirm } from '@/offer/signing/loanReplies'
import type { LoanConfirmationDetail, LoanIdentity } from '@/offer/signing/types'
import type { LoanOfferResult } from './offerReplies'
import type {
  AuditEntry,
  ConfirmationDetailRequest,
  LoanOfferConfirmation,
  LoanOfferRequest,
  LoanStatus,
  PreapprovalFormStatus,
  ReferenceValidation,
  StageRequest,
  StlApplication,
} from './types'

/** A loan that was applied for online: its stage, the offer and its confirmation. */
export type StlState = {
  /** The loan that is open. */
  stlApplication: StlApplication
  /** Another one with each loan: by it a late answer knows whether it has come to the right one. */
  opening: object
  checkLoanOfferSMSNonceResponse: unknown
  checkPreapprovalFormStatusResponse: unknown
  /** The last granted one. */
  validateReferenceNoResponse: ReferenceValidation | null
  loanOfferResult: LoanOfferResult
  /** How the application stands that was sent from this phone, whatever loan is open. */
  loanStatus: LoanStatus
  loanConfirmationDetail: LoanConfirmationDetail
  loanDeductionDetail: LoanDeductionDetail
  /** The request that should have brought both, when it failed. */
  failedDetailRequest?: ConfirmationDetailRequest
  loanOfferConfirmVerify: object
  agreement: Agreement
  stlConfirmation: { acceptDate1?: string; acceptDate2?: string }
  /** Asks the home screen to start an application as soon as it has focus. */
  startSWA: boolean
}

export const stlState: StlState = {
  stlApplication: {},
  opening: {},
  checkLoanOfferSMSNonceResponse: null,
  checkPreapprovalFormStatusResponse: null,
  validateReferenceNoResponse: null,
  loanOfferResult: {},
  loanStatus: {},
  loanConfirmationDetail: {},
  loanDeductionDetail: {},
  loanOfferConfirmVerify: {},
  agreement: unreadAgreement,
  stlConfirmation: {},
  startSWA: false,
}

const set = fieldSetter<StlState>()

/** Actions without an effect here wake the workflows of the offer and of its confirmation. */
export const stlSlice = createSlice({
  name: 'stl',
  initialState: stlState,
  reducers: {
    /** Whoever opens a loan says whose it is and what opens it. Nothing of the last one stays. */
    openStlApplication(state, { payload }: PayloadAction<StlApplication>) {
      releaseSounds(state.agreement)
      const { loanStatus, startSWA } = state
      return { ...stlState, loanStatus, startSWA, stlApplication: payload, opening: {} }
    },
    /** Adds to the loan that is open. */
    updateStlApplication(state, { payload }: PayloadAction<StlApplication>) {
      Object.assign(state.stlApplication, payload)
    },
    resetApplication(state) {
      releaseSounds(state.agreement)
      return stlState
    },
    setStartSWA: set('startSWA'),

    // Login and links
    validateReferenceNo(_state, _action: PayloadAction<StlApplication & { successCallback: () => void }>) {},
    validateReferenceNoSuccess: set('validateReferenceNoResponse'),
    validateReferenceNoFailure(_state, _error: PayloadAction<unknown>) {},
    checkLoanOfferSMSNonce(_state, _action: PayloadAction<{ referenceNo: string; nonce: string }>) {},
    checkLoanOfferSMSNonceSuccess: set('checkLoanOfferSMSNonceResponse'),
    checkLoanOfferSMSNonceFailure: set('checkLoanOfferSMSNonceResponse'),
    checkPreapprovalFormStatus(_state, _action: PayloadAction<PreapprovalFormStatus>) {},
    checkPreapprovalFormStatusSuccess: set('checkPreapprovalFormStatusResponse'),
    checkPreapprovalFormStatusFailure: set('checkPreapprovalFormStatusResponse'),

    // Stage and offer
    getCurrentStage(state, _action: PayloadAction<StageRequest>) {
      state.loanStatus.loading = true
    },
    getCurrentStageSuccess(state, { payload }: PayloadAction<LoanStatus>) {
      Object.assign(state.loanStatus, payload, { loading: false })
    },
    getCurrentStageFailure(state) {
      state.loanStatus.loading = false
    },
    resetLoanStatus(state) {
      state.loanStatus = {}
    },
    getLoanOfferResult(_state, _action: PayloadAction<LoanOfferRequest>) {},
    getLoanOfferResultSuccess: set('loanOfferResult'),
    /** The last good offer stays: the pages behind go on showing it. */
    getLoanOfferResultFailure(_state, _error: PayloadAction<unknown>) {},

    // Confirmation
    loanOfferConfirmVerify(_state, _action: PayloadAction<{ request: LoanIdentity }>) {},
    loanOfferConfirmVerifyFailure() {},
    getOfferConfirmationDetail(_state, _action: PayloadAction<{ mobile: string; token: string }>) {},
    getLoanOfferConfirmation(state, _action: PayloadAction<ConfirmationDetailRequest>) {
      state.failedDetailRequest = undefined
    },
    getLoanOfferConfirmationSuccess(state, { payload }: PayloadAction<LoanToConfirm>) {
      state.stlApplication.referenceNumber ||= payload.applicationDetail.referenceNumber
      state.loanConfirmationDetail = payload.applicationDetail
      state.loanDeductionDetail = payload.deductionDetail ?? {}
      // What was read, heard or fetched until now may have been of another loan.
      releaseSounds(state.agreement)
      state.agreement = unreadAgreement
    },
    getLoanOfferConfirmationFailure(state, { payload }: PayloadAction<ConfirmationDetailRequest>) {
      state.failedDetailRequest = payload
      state.loanConfirmationDetail = {}
      state.loanDeductionDetail = {}
    },
    /** Until the loan is confirmed, its dates show as labels. */
    updateConfirmationDetail(state, { payload: confirmed }: PayloadAction<boolean>) {
      const { loanConfirmationDetail: detail, stlConfirmation } = state
      const acceptDate1 = stlConfirmation.acceptDate1 || detail.acceptDate1
      const acceptDate2 = stlConfirmation.acceptDate2 || detail.acceptDate2
      state.loanConfirmationDetail = modifyLoanConfirmationDetail({
        confirmed,
        loanConfirmationDetail: { ...detail, acceptDate1, acceptDate2 },
      })
    },
    confirmLoanOfferConfirmation(_state, _action: PayloadAction<LoanOfferConfirmation>) {},
    confirmLoanOfferConfirmationSuccess(state, { payload }: PayloadAction<StlState['stlConfirmation']>) {
      state.agreement = whenSigned(state.agreement)
      state.stlConfirmation = payload
    },
    confirmLoanOfferConfirmationFailure() {},

    // Agreements
    updateAgreement(state, { payload }: PayloadAction<Partial<Agreement>>) {
      Object.assign(state.agreement, payload)
    },
    setupStlAudioInstance(state, { payload }: PayloadAction<SoundSetup>) {
      setupSound(state.agreement, payload)
    },
    getStlLoanAgreementFile() {},
    logLoanConfirmAuditTrail(_state, _action: PayloadAction<AuditEntry>) {},
  },
  extraReducers: builder =>
    builder.addCase(resetStoreExcept, (state, { payload }) => {
      if (payload.stl !== true) releaseSounds(state.agreement)
    }),
  selectors: {
    stlApplicationSelector: state => state.stlApplication,
    openingSelector: state => state.opening,
    validateReferenceNoSelector: state => state.validateReferenceNoResponse,
    loanOfferResultSelector: state => state.loanOfferResult,
    currentStageSelector: state => state.loanStatus.currentStage,
    loadingLoanStatusSelector: state => state.loanStatus.loading,
    loanConfirmationDetailSelector: state => state.loanConfirmationDetail,
    loanDeductionDetailSelector: state => state.loanDeductionDetail,
    failedDetailRequestSelector: state => state.failedDetailRequest,
    agreementSelector: state => state.agreement,
    startSWASelector: state => state.startSWA,
  },
})

export const {
  openStlApplication,
  updateStlApplication,
  resetApplication,
  setStartSWA,
  validateReferenceNo,
  validateReferenceNoSuccess,
  validateReferenceNoFailure,
  checkLoanOfferSMSNonce,
  checkLoanOfferSMSNonceSuccess,
  checkLoanOfferSMSNonceFailure,
  checkPreapprovalFormStatus,
  checkPreapprovalFormStatusSuccess,
  checkPreapprovalFormStatusFailure,
  getCurrentStage,
  getCurrentStageSuccess,
  getCurrentStageFailure,
  resetLoanStatus,
  getLoanOfferResult,
  getLoanOfferResultSuccess,
  getLoanOfferResultFailure,
  loanOfferConfirmVerify,
  loanOfferConfirmVerifyFailure,
  getOfferConfirmationDetail,
  getLoanOfferConfirmation,
  getLoanOfferConfirmationSuccess,
  getLoanOfferConfirmationFailure,
  updateConfirmationDetail,
  confirmLoanOfferConfirmation,
  confirmLoanOfferConfirmationSuccess,
  confirmLoanOfferConfirmationFailure,
  updateAgreement,
  setupStlAudioInstance,
  getStlLoanAgreementFile,
  logLoanConfirmAuditTrail,
} = stlSlice.actions

export const {
  stlApplicationSelector,
  openingSelector,
  validateReferenceNoSelector,
  loanOfferResultSelector,
  currentStageSelector,
  loadingLoanStatusSelector,
  loanConfirmationDetailSelector,
  loanDeductionDetailSelector,
  failedDetailRequestSelector,
  agreementSelector,
  startSWASelector,
} = stlSlice.selectors
