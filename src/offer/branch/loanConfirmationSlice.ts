import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import { resetStoreExcept } from '@/core/storeReset'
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
import type { LoanConfirmationDetail, LoanFigures, LoanIdentity, NumberProof } from '@/offer/signing/types'

/**
 * A branch loan as far as it is known: how the borrower has found it, the proof of their phone number, and the fields
 * that they confirm.
 */
export type ConfirmationApplication = Partial<LoanIdentity & NumberProof> & LoanFigures

/** The lender's answer to a signature. */
export type Confirmation = { referenceNumber?: string }

/** The state of a loan that was granted by a branch. */
type LoanConfirmationState = {
  application: ConfirmationApplication
  loanConfirmationDetail: LoanConfirmationDetail
  loanDeductionDetail: LoanDeductionDetail
  loanConfirmVerify: object
  agreement: Agreement
  confirmation: Confirmation
  /** The direct debit terms that the customer has opened last. */
  autoPayPdf: unknown
}

const loanConfirmationState: LoanConfirmationState = {
  application: {},
  loanConfirmationDetail: {},
  loanDeductionDetail: {},
  loanConfirmVerify: {},
  agreement: unreadAgreement,
  confirmation: {},
  autoPayPdf: null,
}

/** Holds the branch loan that is being confirmed. Reducers without an effect only start sagas. */
export const loanConfirmationSlice = createSlice({
  name: 'loanConfirmation',
  initialState: loanConfirmationState,
  reducers: {
    updateApplication(state, { payload }: PayloadAction<ConfirmationApplication>) {
      Object.assign(state.application, payload)
    },
    resetLoanApplication(state) {
      releaseSounds(state.agreement)
      return loanConfirmationState
    },

    /** Looks up a loan. Clears the data of the loan that was looked up before. */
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
      releaseSounds(state.agreement)
      state.agreement = unreadAgreement
    },
    getLoanConfirmationFailure(state, _error: PayloadAction<unknown>) {
      state.loanConfirmationDetail = {}
      state.loanDeductionDetail = {}
    },
    /**
     * Prepares the loan for the texts of its agreements. The payload says whether the loan is signed. Until then,
     * labels replace its dates.
     */
    updateLoanConfirmationDetail(state, { payload: confirmed }: PayloadAction<boolean>) {
      const { loanConfirmationDetail } = state
      state.loanConfirmationDetail = modifyLoanConfirmationDetail({ confirmed, loanConfirmationDetail })
    },

    /** Signs the loan. */
    confirmLoanConfirmation(
      _state,
      _action: PayloadAction<{
        detail: ConfirmationApplication
        hideLoading?: boolean
        successCallback?: (confirmation: Confirmation) => void
        /** Called when the loan isn't signed. Not called while that is uncertain. */
        failureCallback?: () => void
      }>,
    ) {},
    confirmLoanConfirmationSuccess(state, { payload }: PayloadAction<Confirmation>) {
      state.agreement = whenSigned(state.agreement)
      state.confirmation = payload
    },
    confirmLoanConfirmationFailure() {},

    updateConfirmationAgreement(state, { payload }: PayloadAction<Partial<Agreement>>) {
      Object.assign(state.agreement, payload)
    },
    /** Starts loading a recording, in place of the earlier one. */
    setupAudioInstance(state, { payload }: PayloadAction<SoundSetup>) {
      setupSound(state.agreement, payload)
    },
    /** Downloads the agreement in the background. */
    getLoanAgreementFile() {},
    setAutoPayPdf(state, { payload }: PayloadAction<unknown>) {
      state.autoPayPdf = payload
    },
  },
  extraReducers: builder =>
    builder.addCase(resetStoreExcept, (state, { payload }) => {
      if (payload.loanConfirmation !== true) releaseSounds(state.agreement)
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
