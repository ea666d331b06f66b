import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import { pick } from '@/core/pick'

const OFFER_FIELDS = [
  'customerId',
  'preApprovalReferenceNumber',
  'branchAddress',
  'custName',
  'expiryDate',
  'offerInterestRate',
  'preApprovalAmount',
  'preApprovalZolvaAmount',
  'preApprovalNumberOfInstalment',
  'tempJwtToken',
  'type',
] as const

/** A loan that the lender has approved beforehand, and what the customer chose of it. */
type PalState = {
  /** The 11 digits that the customer entered. */
  preApprovalReferenceNumber: string
  /** With a hyphen before the check character. */
  customerId: string
  preApprovalAmount: number | null
  preApprovalNumberOfInstalment: number | null
  contactNumber: string
  email: string
  /** Comes with the offer and goes back with its acceptance. */
  tempJwtToken: string
  custName: string
  /** Shown as the gateway sends it. */
  expiryDate: string
  branchAddress: string
  loanAmount: number | null
  monthsOfInstallment: string
  /** The kind of offer, a letter. B: a revolving loan, C: a loan with a revolving one beside it. */
  type: string
  offerInterestRate: number | null
  /** Why the last verification was refused. */
  validationError: string | null
  /** Credit limit of the revolving loan. */
  preApprovalZolvaAmount: number
  acceptRevolvingLoan: boolean
}

export type PreapprovalRequest = Pick<PalState, 'preApprovalReferenceNumber' | 'customerId'>
export type PreapprovedOffer = Pick<PalState, (typeof OFFER_FIELDS)[number]>
export type PreapprovalChoice = Pick<
  PalState,
  'loanAmount' | 'monthsOfInstallment' | 'contactNumber' | 'email' | 'acceptRevolvingLoan'
>
export type PreapprovalAcceptance = Pick<
  PalState,
  | 'type'
  | 'preApprovalReferenceNumber'
  | 'customerId'
  | 'preApprovalAmount'
  | 'preApprovalNumberOfInstalment'
  | 'contactNumber'
  | 'email'
  | 'tempJwtToken'
  | 'preApprovalZolvaAmount'
> & {
  /** Only who leaves the credit line beside the loan says so. */
  acceptRevolvingLoan?: false
}

const palState: PalState = {
  preApprovalReferenceNumber: '',
  customerId: '',
  preApprovalAmount: null,
  preApprovalNumberOfInstalment: null,
  contactNumber: '',
  email: '',
  tempJwtToken: '',
  custName: '',
  expiryDate: '',
  branchAddress: '',
  loanAmount: null,
  monthsOfInstallment: '',
  type: '',
  offerInterestRate: null,
  validationError: null,
  preApprovalZolvaAmount: 0,
  acceptRevolvingLoan: true,
}

export const palSlice = createSlice({
  name: 'pal',
  initialState: palState,
  reducers: {
    setPreapprovalVerification(_state, _action: PayloadAction<PreapprovalRequest>) {},
    /** Nothing that somebody has chosen or typed for another offer goes into this one. */
    setPreapprovalVerificationSuccess: (_state, { payload }: PayloadAction<PreapprovedOffer>) => ({
      ...palState,
      ...pick(payload, OFFER_FIELDS),
    }),
    setPreapprovalVerificationError(state, { payload }: PayloadAction<string | undefined>) {
      state.validationError = payload ?? null
    },
    setLoanInformationDetails(state, { payload }: PayloadAction<PreapprovalChoice>) {
      Object.assign(state, payload)
    },
    setPreapprovalAccept(_state, _action: PayloadAction<PreapprovalAcceptance>) {},
    resetPalState: () => palState,
  },
  selectors: {
    prioritisedLoanSelector: state => state,
  },
})

export const {
  setPreapprovalVerification,
  setPreapprovalVerificationSuccess,
  setPreapprovalVerificationError,
  setLoanInformationDetails,
  setPreapprovalAccept,
  resetPalState,
} = palSlice.actions

export const { prioritisedLoanSelector } = palSlice.selectors
