import type { RawNumber } from '@/core/shapes'
import type { CONFIRMED_FIELDS } from './loanConfirmationDetail'

type DateField = 'dateOfAgreementFormatted' | 'dateOfMaturityFormatted' | 'acceptDate1' | 'acceptDate2'

/**
 * A loan as the texts of its agreements use it. The texts may have a placeholder for any field that the lender sends,
 * including fields that aren't listed here.
 */
export type LoanConfirmationDetail = {
  /** The loan account number. */
  loanACno?: string
  referenceNumber?: string
  borrowerName?: string
  borrowerHKID?: string
  /** YYYY-MM-DD */
  dob?: string
  loanAmount?: RawNumber
  numberOfInstalment?: RawNumber
  interestRateInPercentage?: RawNumber
  /** A text with two decimals after `modifyLoanConfirmationDetail`. */
  annualInterestRateBInPercentage?: RawNumber
  /** May have a currency and thousands separators. */
  instAmount?: RawNumber
  /** AP, CA, CQ or AP_SWAP */
  repaymentMethod?: string
  bankAccountForDDA?: string
  bankNameForDDA?: string
  bankAccountForWidthdrawal?: string
  bankNameForWidthdrawal?: string
  /** The third party that has arranged the loan. */
  thirdReferralName?: string
  campaignType?: string
  /** The codes of campaigns, joined by "|". */
  interestFreeCampaignArr?: string
  /** N: revolving loan, I: instalment loan. */
  agreementType?: string
} & {
  /** The dates, and for each the text in the English (`EN…`) and in the Chinese (`ZH…`) agreement. */
  [field in DateField | `${'EN' | 'ZH'}${DateField}`]?: string
}

/** The fields of a loan that the borrower confirms, and its reference number. */
export type ConfirmedLoanFields = Pick<LoanConfirmationDetail, 'referenceNumber' | (typeof CONFIRMED_FIELDS)[number]>

/** Proves that the borrower of a branch loan has verified the phone number. */
export type PhoneProof = { tempJwtToken: string; mobile: string; countryCode: string }

/**
 * A loan and its borrower. `customerId` is the identity card number: A123456-3 when a loan is looked up, A123456(3)
 * when an online loan is signed. `dob` is YYYY-MM-DD.
 */
export type LoanIdentity = { loanAccountNo: string; customerId: string; dob: string }
