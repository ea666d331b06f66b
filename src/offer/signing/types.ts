import type { RawNumber } from '@/core/shapes'
import type { CONFIRMED_FIGURES } from './loanConfirmationDetail'

type DateField = 'dateOfAgreementFormatted' | 'dateOfMaturityFormatted' | 'acceptDate1' | 'acceptDate2'

/** The loan as it stands in its agreements. Their texts have a placeholder for each field, also for further ones. */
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
  /** A text with two decimals once it has been made ready. */
  annualInterestRateBInPercentage?: RawNumber
  /** May begin with a currency and hold thousands separators. */
  instAmount?: RawNumber
  /** AP, CA, CQ or AP_SWAP */
  repaymentMethod?: string
  bankAccountForDDA?: string
  bankNameForDDA?: string
  bankAccountForWidthdrawal?: string
  bankNameForWidthdrawal?: string
  /** The third party who introduced the loan. */
  thirdReferralName?: string
  campaignType?: string
  /** Codes joined by "|". */
  interestFreeCampaignArr?: string
  /** N: revolving loan, I: instalment loan. */
  agreementType?: string
} & {
  /** The dates, and what stands for each in the English and the Chinese agreement. */
  [field in DateField | `${'EN' | 'ZH'}${DateField}`]?: string
}

/** What is confirmed of a loan, and the application that it belongs to. */
export type LoanFigures = Pick<LoanConfirmationDetail, 'referenceNumber' | (typeof CONFIRMED_FIGURES)[number]>

/** Proves the number of whoever has looked a branch's loan up. */
export type NumberProof = { tempJwtToken: string; mobile: string; countryCode: string }

/** The identity under which a loan is looked up: the card with its hyphen, the date as YYYY-MM-DD. */
export type LoanIdentity = { loanAccountNo: string; customerId: string; dob: string }
