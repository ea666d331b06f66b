import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import { resetStoreExcept } from '@/core/storeReset'
import { fieldSetter } from '@/core/fieldSetter'
import {
  type AgreementProgress,
  releaseRecordings,
  replaceRecording,
  type RecordingSetup,
  initialAgreementProgress,
  clearAfterSigning,
} from '@/offer/signing/agreementProgress'
import { modifyLoanConfirmationDetail } from '@/offer/signing/loanConfirmationDetail'
import type { LoanDeductionDetail, LoanToConfirm } from '@/offer/signing/loanShapes'
import type { LoanConfirmationDetail, LoanIdentity } from '@/offer/signing/types'
import type { LoanOfferResult } from './offerShapes'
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

/** The state of a loan that was applied for online: its stage, the offer and the confirmation. */
export type StlState = {
  /** The loan that is open, with everything that identifies its borrower. */
  stlApplication: StlApplication
  /** A new object for each loan that is opened. By it a late answer finds out whether the same loan is still open. */
  opening: object
  checkLoanOfferSMSNonceResponse: unknown
  checkPreapprovalFormStatusResponse: unknown
  /** The last answer that allowed a customer to see their offer. */
  validateReferenceNoResponse: ReferenceValidation | null
  loanOfferResult: LoanOfferResult
  /** The status of the application that was sent from this phone, even if another loan is open. */
  loanStatus: LoanStatus
  loanConfirmationDetail: LoanConfirmationDetail
  loanDeductionDetail: LoanDeductionDetail
  /** The request for `loanConfirmationDetail` and `loanDeductionDetail`, if it failed. It can be sent again. */
  failedDetailRequest?: ConfirmationDetailRequest
  loanOfferConfirmVerify: object
  agreement: AgreementProgress
  stlConfirmation: { acceptDate1?: string; acceptDate2?: string }
  /** Makes the home screen start an application as soon as it has focus. */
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
  agreement: initialAgreementProgress,
  stlConfirmation: {},
  startSWA: false,
}

const set = fieldSetter<StlState>()

/** Holds the online loan that is open. Reducers without an effect start sagas, except those that end in `Failure`. */
export const stlSlice = createSlice({
  name: 'stl',
  initialState: stlState,
  reducers: {
    /** Opens a loan with these details. Clears everything about the loan that was open before. */
    openStlApplication(state, { payload }: PayloadAction<StlApplication>) {
      releaseRecordings(state.agreement)
      const { loanStatus, startSWA } = state
      return { ...stlState, loanStatus, startSWA, stlApplication: payload, opening: {} }
    },
    /** Adds details to the open loan. */
    updateStlApplication(state, { payload }: PayloadAction<StlApplication>) {
      Object.assign(state.stlApplication, payload)
    },
    resetApplication(state) {
      releaseRecordings(state.agreement)
      return stlState
    },
    setStartSWA: set('startSWA'),

    // Login and links
    /** Checks whether a customer may see an offer, by their personal details. */
    validateReferenceNo(_state, _action: PayloadAction<StlApplication & { successCallback: () => void }>) {},
    validateReferenceNoSuccess: set('validateReferenceNoResponse'),
    validateReferenceNoFailure(_state, _error: PayloadAction<unknown>) {},
    /** Checks whether the nonce of a link still opens the offer. */
    checkLoanOfferSMSNonce(_state, _action: PayloadAction<{ referenceNo: string; nonce: string }>) {},
    checkLoanOfferSMSNonceSuccess: set('checkLoanOfferSMSNonceResponse'),
    checkLoanOfferSMSNonceFailure: set('checkLoanOfferSMSNonceResponse'),
    /** Reports that a customer has started or finished accepting a prioritised approval. */
    checkPreapprovalFormStatus(_state, _action: PayloadAction<PreapprovalFormStatus>) {},
    checkPreapprovalFormStatusSuccess: set('checkPreapprovalFormStatusResponse'),
    checkPreapprovalFormStatusFailure: set('checkPreapprovalFormStatusResponse'),

    // Stage and offer
    /** Requests the stage of an application. */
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
    /** Requests the offer. If the request contains changes, the lender applies them first. */
    getLoanOfferResult(_state, _action: PayloadAction<LoanOfferRequest>) {},
    getLoanOfferResultSuccess: set('loanOfferResult'),
    /** Keeps the last good offer, because screens that are still open show it. */
    getLoanOfferResultFailure(_state, _error: PayloadAction<unknown>) {},

    // Confirmation
    /** Looks up a loan that waits for its confirmation, and sends a one-time password to its borrower. */
    loanOfferConfirmVerify(_state, _action: PayloadAction<{ request: LoanIdentity }>) {},
    loanOfferConfirmVerifyFailure() {},
    /** Requests the details of the open loan after the phone number was verified, then opens the loan's summary. */
    getOfferConfirmationDetail(_state, _action: PayloadAction<{ mobile: string; token: string }>) {},
    /** Requests the details of this loan. */
    getLoanOfferConfirmation(state, _action: PayloadAction<ConfirmationDetailRequest>) {
      state.failedDetailRequest = undefined
    },
    getLoanOfferConfirmationSuccess(state, { payload }: PayloadAction<LoanToConfirm>) {
      state.stlApplication.referenceNumber ||= payload.applicationDetail.referenceNumber
      state.loanConfirmationDetail = payload.applicationDetail
      state.loanDeductionDetail = payload.deductionDetail ?? {}
      // What the borrower has read, heard or downloaded until now may belong to another loan.
      releaseRecordings(state.agreement)
      state.agreement = initialAgreementProgress
    },
    getLoanOfferConfirmationFailure(state, { payload }: PayloadAction<ConfirmationDetailRequest>) {
      state.failedDetailRequest = payload
      state.loanConfirmationDetail = {}
      state.loanDeductionDetail = {}
    },
    /**
     * Prepares the loan for the texts of its agreements. The payload says whether the loan is signed. Until then,
     * labels replace its dates.
     */
    updateConfirmationDetail(state, { payload: confirmed }: PayloadAction<boolean>) {
      const { loanConfirmationDetail: detail, stlConfirmation } = state
      const acceptDate1 = stlConfirmation.acceptDate1 || detail.acceptDate1
      const acceptDate2 = stlConfirmation.acceptDate2 || detail.acceptDate2
      state.loanConfirmationDetail = modifyLoanConfirmationDetail({
        confirmed,
        loanConfirmationDetail: { ...detail, acceptDate1, acceptDate2 },
      })
    },
    /** Signs the loan. */
    confirmLoanOfferConfirmation(_state, _action: PayloadAction<LoanOfferConfirmation>) {},
    confirmLoanOfferConfirmationSuccess(state, { payload }: PayloadAction<StlState['stlConfirmation']>) {
      state.agreement = clearAfterSigning(state.agreement)
      state.stlConfirmation = payload
    },
    confirmLoanOfferConfirmationFailure() {},

    // Agreements
    updateAgreement(state, { payload }: PayloadAction<Partial<AgreementProgress>>) {
      Object.assign(state.agreement, payload)
    },
    /** Starts loading a recording, in place of the earlier one. */
    setupStlAudioInstance(state, { payload }: PayloadAction<RecordingSetup>) {
      replaceRecording(state.agreement, payload)
    },
    /** Downloads the agreement in the background. */
    getStlLoanAgreementFile() {},
    /** Reports which button the borrower has pressed while confirming the loan. */
    logLoanConfirmAuditTrail(_state, _action: PayloadAction<AuditEntry>) {},
  },
  extraReducers: builder =>
    builder.addCase(resetStoreExcept, (state, { payload }) => {
      if (payload.stl !== true) releaseRecordings(state.agreement)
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
