import type { OutcomeCheck } from '@/core/commit'
import type { ApplicationRecord } from '@/core/helpers/applicationRecord'
import type { UploadDocumentModel } from '@/core/helpers/uploadDocuments'
import type { RouteName } from '@/core/tables/routes'
import type { StlStage } from '@/core/tables/stages'
import type { ConfirmedLoanFields, LoanIdentity } from '@/offer/signing/types'
import type { LoanOfferResult } from './offerShapes'

/** Identifies an application and allows requests about it without a login. */
export type ApplicationKey = { referenceNumber?: string; nonce?: string; nonceCreateDate?: string }

/** An online loan: who the borrower is, how they have proved it, and their bank account. */
export type StlApplication = ApplicationKey & {
  /**
   * How the borrower was identified. OTP: by personal details and a one-time password. NONCE: by the application record
   * on this phone.
   */
  requestType?: 'OTP' | 'NONCE'
  /**
   * The identity card number, such as A123456-3. It may be A123456(3) while the lender checks the bank account or waits
   * for a proof of it.
   */
  customerId?: string
  /** YYYY-MM-DD */
  dob?: string
  mobile?: string
  /** Proves that the mobile number was verified. */
  token?: string
  loanAccountNo?: string
  bankAccountHolder?: string
  /** "other" for a bank that isn't in the lender's list. Its name is then in `otherBankName`. */
  bankName?: string
  bankCode?: string
  bankAccount?: string
  otherBankName?: string
  repaymentMethod?: string
  /** True only in the request that sends the proof of the bank account. */
  isAppCompleted?: boolean
}

/** The answer to a login. The customer may see the offer only if both flags are true. */
export type ReferenceValidation = ApplicationKey & {
  tokenValid?: boolean
  granted?: boolean
}

type Officer = { officerNameEN?: string; officerNameZH?: string; officerContact?: string }

/** The status of an application, and the officer who handles it. */
export type LoanStatus = Officer & {
  /** The lender's result code. Only links read it. Everything else needs only `currentStage`. */
  resultStatus?: string
  currentStage?: StlStage
  loanAccountNo?: string
  /** The stage that the customer was last shown. */
  previousStage?: StlStage
  loading?: boolean
}

/** What `successCallback` learns about an application's stage. */
export type StageReport = {
  stage?: StlStage
  previousStage?: StlStage
  /** The stage has changed since the customer was last shown one, or none was shown since the app started. */
  triggerPopUp: boolean
  /** The customer hasn't been shown any stage since the app started. */
  firstTimeCheck: boolean
  /** The app has requested the stage by itself, without a press. */
  silent?: boolean
  referenceNumber?: string
  nonce?: string
  loanAccountNo?: string
  customerId?: string
  /** The phone's application record, if it is about this application. */
  sent?: ApplicationRecord | null
  contactDetail: Officer
}

export type StageRequest = {
  request: ApplicationKey
  /** The app sends the request by itself, so a failure shows no alert, except that the phone is offline. */
  silent?: boolean
  /** Shows the loading overlay. Default: false. */
  haveLoading?: boolean
  /** The customer is about to reply to the offer, and the reply is sent only if the offer is still valid. */
  isBeforeReply?: boolean
  successCallback?: (report: StageReport) => void
  /** Called after every failure, before `unknownCallback`. */
  failureCallback?: () => void
  /**
   * Called if the lender no longer knows the application, or refuses a key without `nonceCreateDate`. It replaces the
   * saga's own error message.
   */
  unknownCallback?: () => void
}

/** A request for the offer. Neither callback is called if another loan was opened meanwhile. */
export type LoanOfferRequest = {
  detail: StlApplication & { revisedLoanAmount?: number; revisedRepaymentTerms?: string }
  documents?: UploadDocumentModel[]
  /** Asks the lender whether the bank account is known to be the customer's. */
  isCheckSTL?: boolean
  /** The customer is about to accept the offer, so an answer without all its figures counts as a failure. */
  mustBeComplete?: boolean
  hideLoading?: boolean
  /**
   * Set if the request changes the application. If its answer gets lost, this finds out whether the lender has received
   * the change.
   */
  checkOutcome?: OutcomeCheck
  successCallback?: (offer: LoanOfferResult) => void
  /** Called when the request has failed. Not called while it is uncertain whether the lender has received a change. */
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
  /** 'STL' for a loan that was applied for online, undefined for a branch loan. */
  loanType: 'STL' | undefined
}

/** `nextRoute` replaces the screen for the one-time password once the details are loaded. */
export type ConfirmationDetailRequest = { model: StlApplication; nextRoute?: RouteName }

export type LoanOfferConfirmation = {
  detail: LoanIdentity &
    ConfirmedLoanFields &
    Pick<StlApplication, 'nonce' | 'token' | 'nonceCreateDate' | 'requestType' | 'mobile'>
  /** Set if the signature is sent again: the loan that it was first sent for. Another one may be open by now. */
  loan?: { isOpen: () => boolean; referenceNumber?: string }
  hideLoading?: boolean
  /**
   * Called once the loan is signed and the request for the referral code has ended. Not called if another loan was
   * opened meanwhile.
   */
  successCallback?: () => void
  /** Called when the loan isn't signed. Not called while that is uncertain. */
  failureCallback?: () => void
}
