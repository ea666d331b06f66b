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

/** The loan as the customer looked it up and proved the number for it, and the figures that are confirmed with it. */
export type ConfirmationApplication = Partial<LoanIdentity & NumberProof> & LoanFigures

export type Confirmation = { referenceNumber?: string }

/** The confirmation of a loan that was not applied for online. */
type LoanConfirmationState = {
  application: ConfirmationApplication
  loanConfirmationDetail: LoanConfirmationDetail
  loanDeductionDetail: LoanDeductionDetail
  loanConfirmVerify: object
  agreement: Agreement
  confirmation: Confirmation
  /** The direct-debit terms that the customer opened last. */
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

/** Actions without an effect here wake the confirmation's workflows. */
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

    /** Nothing of the loan that was looked up before goes into this one. */
    loanConfirmVerify(state, { payload }: PayloadAction<{ request: LoanIdentity }>) {
      state.application = payload.request
    },
    loanConfirmVerifyFailure() {},

    getLoanConfirmationDetail() {},
    getLoanConfirmation(
      _state,
      _action: PayloadAction<Partial<LoanIdentity> & { referenceNumber?: string; tempJwtToken?: string }>,
    ) {},
    getLoanConfirmationSuccess(state, { payload }: PayloadAction<LoanToConfirm>) {
      state.loanConfirmationDetail = payload.applicationDetail
      state.loanDeductionDetail = payload.deductionDetail ?? {}
      // What was read, heard or fetched until now may have been of another loan.
      releaseSounds(state.agreement)
      state.agreement = unreadAgreement
    },
    getLoanConfirmationFailure(state, _error: PayloadAction<unknown>) {
      state.loanConfirmationDetail = {}
      state.loanDeductionDetail = {}
    },
    /** Until the loan is confirmed, its dates show as labels. */
    updateLoanConfirmationDetail(state, { payload: confirmed }: PayloadAction<boolean>) {
      const { loanConfirmationDetail } = state
      state.loanConfirmationDetail = modifyLoanConfirmationDetail({ confirmed, loanConfirmationDetail })
    },

    confirmLoanConfirmation(
      _state,
      _action: PayloadAction<{
        detail: ConfirmationApplication
        hideLoading?: boolean
        successCallback?: (confirmation: Confirmation) => void
        /** Not called while nobody knows whether the loan is taken. */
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
    setupAudioInstance(state, { payload }: PayloadAction<SoundSetup>) {
      setupSound(state.agreement, payload)
    },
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
