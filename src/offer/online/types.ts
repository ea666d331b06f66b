import type { OutcomeCheck } from '@/core/commit'
import type { ApplicationRecord } from '@/core/helpers/applicationRecord'
import type { UploadDocumentModel } from '@/core/helpers/uploadDocuments'
import type { RouteName } from '@/core/tables/routes'
import type { StlStage } from '@/core/tables/stages'
import type { LoanFigures, LoanIdentity } from '@/offer/signing/types'
import type { LoanOfferResult } from './offerReplies'

/** Opens the application's calls in place of a login. */
export type ApplicationKey = { referenceNumber?: string; nonce?: string; nonceCreateDate?: string }

/** Whose loan it is, how the customer proved it, and the bank account that was confirmed. */
export type StlApplication = ApplicationKey & {
  /** OTP: by identity card, birth date and mobile number. NONCE: by the application stored on this device. */
  requestType?: 'OTP' | 'NONCE'
  /** With a hyphen before the check character; once the bank account is confirmed, with the character in brackets. */
  customerId?: string
  /** YYYY-MM-DD */
  dob?: string
  mobile?: string
  /** Proves the mobile number. */
  token?: string
  loanAccountNo?: string
  bankAccountHolder?: string
  /** "other" when `otherBankName` is filled. */
  bankName?: string
  bankCode?: string
  bankAccount?: string
  otherBankName?: string
  repaymentMethod?: string
  /** True in the request that brings the bank proof. */
  isAppCompleted?: boolean
}

export type ReferenceValidation = ApplicationKey & {
  tokenValid?: boolean
  granted?: boolean
}

type Officer = { officerNameEN?: string; officerNameZH?: string; officerContact?: string }

export type LoanStatus = Officer & {
  /** Only links look at it. A stage says by itself how the loan stands. */
  resultStatus?: string
  currentStage?: StlStage
  loanAccountNo?: string
  /** The stage that the customer was last told of. */
  previousStage?: StlStage
  loading?: boolean
}

/** What the asking screen learns about the application's stage. */
export type StageReport = {
  stage?: StlStage
  previousStage?: StlStage
  /** The customer has not been told of this stage since the start. */
  triggerPopUp: boolean
  firstTimeCheck: boolean
  silent?: boolean
  referenceNumber?: string
  nonce?: string
  loanAccountNo?: string
  customerId?: string
  /** What this phone knows of the application, if it was sent from here. */
  sent?: ApplicationRecord | null
  contactDetail: Officer
}

export type StageRequest = {
  request: ApplicationKey
  silent?: boolean
  haveLoading?: boolean
  /** An answer to the offer goes out when it still stands. */
  isToAnswer?: boolean
  successCallback?: (report: StageReport) => void
  failureCallback?: () => void
  /** The lender doesn't know the application any more. Whoever takes this also tells of it. */
  unknownCallback?: () => void
}

export type LoanOfferRequest = {
  detail: StlApplication & { revisedLoanAmount?: number; revisedRepaymentTerms?: string }
  documents?: UploadDocumentModel[]
  /** Asks whether the bank account is known to be the customer's. */
  isCheckSTL?: boolean
  /** The customer is about to read the offer and to accept it: none of its figures may be missing. */
  isToAccept?: boolean
  hideLoading?: boolean
  /** It changes the application. Without an answer nobody knows whether it did, and this finds out. */
  look?: OutcomeCheck
  successCallback?: (offer: LoanOfferResult) => void
  /** Not called while `checkOutcome` has still to find out. */
  failureCallback?: () => void
}

export type PreapprovalFormStatus = {
  preApprovalReferenceNumber: string
  /** YYYY-MM-DD */
  submitTime: string
  formStatus: 'start' | 'finish'
}

export type AuditEntry = {
  /** One of StlAuditTrailActionsConstants. */
  currentAction: string
  /** STL: the loan was applied for online. */
  loanType: 'STL' | undefined
}

export type ConfirmationDetailRequest = { model: StlApplication; nextRoute?: RouteName }

export type LoanOfferConfirmation = {
  detail: LoanIdentity &
    LoanFigures &
    Pick<StlApplication, 'nonce' | 'token' | 'nonceCreateDate' | 'requestType' | 'mobile'>
  /** For a signature that goes out once more: its loan, as it was at the first. */
  loan?: { isOpen: () => boolean; referenceNumber?: string }
  hideLoading?: boolean
  successCallback?: () => void
  /** Not called while nobody knows whether the loan is taken. */
  failureCallback?: () => void
}
