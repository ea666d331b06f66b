import {
  refine,
  amount,
  numeric,
  optional,
  record,
  validItemsOf,
  text,
  nonBlankText,
  rawNumber,
  type Infer,
  type Shape,
} from '@/core/shapes'
import { isCreditLine, parseAmount } from './loanFigures'
import type { LoanConfirmationDetail } from './types'

/** Accepts the phone number that gets the one-time password for a loan. */
export const otpReceiver = record({ mobile: nonBlankText, countryCode: optional(text) })

const loan = {
  loanACno: nonBlankText,
  borrowerName: nonBlankText,
  loanAmount: rawNumber(amount),
  annualInterestRateBInPercentage: numeric,
}
/** The instalment comes as a text with its currency. */
const instalment = refine(text, known => parseAmount(known) > 0)

const creditLine = record<LoanConfirmationDetail>(loan)
const instalmentLoan = record<LoanConfirmationDetail>({
  ...loan,
  numberOfInstalment: rawNumber(amount),
  instAmount: rawNumber(instalment),
})

/** Accepts a loan only if its amount and cost are known. Otherwise the borrower wouldn't know what they sign. */
const detail: Shape<LoanConfirmationDetail> = given =>
  (isCreditLine((given ?? {}) as LoanConfirmationDetail) ? creditLine : instalmentLoan)(given)

/** The deductions from a loan before it is paid out. */
const deductions = record({
  /** The amount that is paid out. */
  netDisburseAmt: optional(rawNumber(numeric)),
  /** The total of the deductions, or the annual fee of a revolving loan. */
  cfTotal: optional(numeric),
  handlingFee: optional(numeric),
  upFrontInterest: optional(numeric),
  /** The interest that the app shows as "Interest On Deferred". */
  applDefInt: optional(numeric),
  /** The bank charges for the electronic transfer. */
  hexChange: optional(numeric),
  /** Earlier loans that are repaid out of this one. */
  chequeInfo: optional(validItemsOf(record({ formattedLoanAcctNo: text, settlementLoanAmt: numeric }))),
})
export type LoanDeductionDetail = Infer<typeof deductions>

/** A loan that waits for its confirmation. */
export type LoanToConfirm = { applicationDetail: LoanConfirmationDetail; deductionDetail?: LoanDeductionDetail }
export const loanToConfirm = record<LoanToConfirm>({ applicationDetail: detail, deductionDetail: optional(deductions) })
