import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import { resetStoreExcept } from '@/core/storeReset'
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
import type { LoanConfirmationDetail, ConfirmedLoanFields, LoanIdentity, PhoneProof } from '@/offer/signing/types'

/**
 * A branch loan as far as it is known: how the borrower has found it, the proof of their phone number, and the fields
 * that they confirm.
 */
export type LookedUpLoan = Partial<LoanIdentity & PhoneProof> & ConfirmedLoanFields

/** The lender's answer to a signature. */
export type SignatureReceipt = { referenceNumber?: string }

/** The state of a loan that was granted by a branch. */
type LoanConfirmationState = {
  application: LookedUpLoan
  loanConfirmationDetail: LoanConfirmationDetail
  loanDeductionDetail: LoanDeductionDetail
  loanConfirmVerify: object
  agreement: AgreementProgress
  confirmation: SignatureReceipt
  /** The direct debit terms that the customer has opened last. */
  autoPayPdf: unknown
}

const loanConfirmationState: LoanConfirmationState = {
  application: {},
  loanConfirmationDetail: {},
  loanDeductionDetail: {},
  loanConfirmVerify: {},
  agreement: initialAgreementProgress,
  confirmation: {},
  autoPayPdf: null,
}

/**
 * Holds the branch loan that is being confirmed. Reducers without an effect start sagas, except those that end in
 * `Failure`.
 */
export const loanConfirmationSlice = createSlice({
  name: 'loanConfirmation',
  initialState: loanConfirmationState,
  reducers: {
    updateApplication(state, { payload }: PayloadAction<LookedUpLoan>) {
      Object.assign(state.application, payload)
    },
    resetLoanApplication(state) {
      releaseRecordings(state.agreement)
      return loanConfirmationState
    },

    /** Looks up a loan and sends a one-time password to its borrower. `application` then belongs to this loan. */
    loanConfirmVerify(state, { payload }: PayloadAction<{ request: LoanIdentity }>) {
      state.application = payload.request
    },
    loanConfirmVerifyFailure() {},

    /** Requests the details of the loan that was looked up. Call it once the phone number is verified. */
    getLoanConfirmationDetail() {},
    /** Requests the details of this loan. */
    getLoanConfirmation(
      _state,
      _action: PayloadAction<Partial<LoanIdentity> & { referenceNumber?: string; tempJwtToken?: string }>,
    ) {},
    getLoanConfirmationSuccess(state, { payload }: PayloadAction<LoanToConfirm>) {
      state.loanConfirmationDetail = payload.applicationDetail
      state.loanDeductionDetail = payload.deductionDetail ?? {}
      // What the borrower has read, heard or downloaded until now may belong to another loan.
      releaseRecordings(state.agreement)
      state.agreement = initialAgreementProgress
    },
    getLoanConfirmationFailure(state, _error: PayloadAction<unknown>) {
      state.loanConfirmationDetail = {}
      state.loanDeductionDetail = {}
    },
    /**
     * Prepares the loan for the texts of its agreements. With true, they show the dates that are known. With false,
     * labels replace all dates.
     */
    updateLoanConfirmationDetail(state, { payload: confirmed }: PayloadAction<boolean>) {
      const { loanConfirmationDetail } = state
      state.loanConfirmationDetail = modifyLoanConfirmationDetail({ confirmed, loanConfirmationDetail })
    },

    /** Signs the loan. */
    confirmLoanConfirmation(
      _state,
      _action: PayloadAction<{
        detail: LookedUpLoan
        hideLoading?: boolean
        successCallback?: (confirmation: SignatureReceipt) => void
        /** Called when the loan isn't signed. Not called while that is uncertain. */
        failureCallback?: () => void
      }>,
    ) {},
    confirmLoanConfirmationSuccess(state, { payload }: PayloadAction<SignatureReceipt>) {
      state.agreement = clearAfterSigning(state.agreement)
      state.confirmation = payload
    },
    confirmLoanConfirmationFailure() {},

    updateConfirmationAgreement(state, { payload }: PayloadAction<Partial<AgreementProgress>>) {
      Object.assign(state.agreement, payload)
    },
    /** Starts loading a recording, in place of the earlier one. */
    setupAudioInstance(state, { payload }: PayloadAction<RecordingSetup>) {
      replaceRecording(state.agreement, payload)
    },
    /** Downloads the agreement in the background. */
    getLoanAgreementFile() {},
    setAutoPayPdf(state, { payload }: PayloadAction<unknown>) {
      state.autoPayPdf = payload
    },
  },
  extraReducers: builder =>
    builder.addCase(resetStoreExcept, (state, { payload }) => {
      if (payload.loanConfirmation !== true) releaseRecordings(state.agreement)
    }),
  selectors: {
    loanApplicationSelector: state => state.application,
    loanConfirmationDetailSelector: state => state.loanConfirmationDetail,
    agreementSelector: state => state.agreement,
  },
})

export const {
  updateApplication,
  resetLoanApplication,
  loanConfirmVerify,
  loanConfirmVerifyFailure,
  getLoanConfirmationDetail,
  getLoanConfirmation,
  getLoanConfirmationSuccess,
  getLoanConfirmationFailure,
  updateLoanConfirmationDetail,
  confirmLoanConfirmation,
  confirmLoanConfirmationSuccess,
  confirmLoanConfirmationFailure,
  updateConfirmationAgreement,
  setupAudioInstance,
  getLoanAgreementFile,
  setAutoPayPdf,
} = loanConfirmationSlice.actions

export const { loanApplicationSelector, loanConfirmationDetailSelector, agreementSelector } =
  loanConfirmationSlice.selectors
