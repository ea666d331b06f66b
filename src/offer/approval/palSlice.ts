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

/** The state of a prioritised approval: what the lender has approved, and what the customer has chosen. */
type PalState = {
  /** The number of the lender's letter, 11 digits. */
  preApprovalReferenceNumber: string
  /** The identity card number, such as A123456-3. */
  customerId: string
  /** The highest amount that is approved, in HK$. */
  preApprovalAmount: number | null
  /** The longest repayment term that is approved, in months. */
  preApprovalNumberOfInstalment: number | null
  contactNumber: string
  email: string
  /** Comes with the approval, and is sent back when the customer accepts it. */
  tempJwtToken: string
  custName: string
  /** The last day of the approval, in the lender's own format. */
  expiryDate: string
  branchAddress: string
  /** The amount that the customer has chosen, in HK$. */
  loanAmount: number | null
  /** The repayment term that the customer has chosen, in months. */
  monthsOfInstallment: string
  /**
   * The lender's letter for the kind of approval. B: a revolving loan. C: a loan with an additional revolving loan. Any
   * other: a loan.
   */
  type: string
  offerInterestRate: number | null
  /** Why the last lookup of an approval was refused. */
  validationError: string | null
  /** The credit limit of the revolving loan, in HK$. */
  preApprovalZolvaAmount: number
  /** Whether the customer wants the additional revolving loan of type C. */
  acceptRevolvingLoan: boolean
}

/** What finds an approval. */
export type PreapprovalRequest = Pick<PalState, 'preApprovalReferenceNumber' | 'customerId'>
/** What the lender has approved. */
export type PreapprovedOffer = Pick<PalState, (typeof OFFER_FIELDS)[number]>
/** What the customer has chosen. */
export type PreapprovalChoice = Pick<
  PalState,
  'loanAmount' | 'monthsOfInstallment' | 'contactNumber' | 'email' | 'acceptRevolvingLoan'
>
/** The request that accepts an approval. */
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
  /** Sent only if the customer declines the additional revolving loan of type C. */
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
    /** Looks up an approval. */
    setPreapprovalVerification(_state, _action: PayloadAction<PreapprovalRequest>) {},
    /** Stores the approval. Clears everything that was chosen or typed for an earlier one. */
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
    /** Accepts the approved loan. */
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
