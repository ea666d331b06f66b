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
import { isCreditLine, numberIn } from './loanFigures'
import type { LoanConfirmationDetail } from './types'

/** Where the code goes that opens a loan. */
export const verification = record({ mobile: nonBlankText, countryCode: optional(text) })

const loan = {
  loanACno: nonBlankText,
  borrowerName: nonBlankText,
  loanAmount: rawNumber(amount),
  annualInterestRateBInPercentage: numeric,
}
/** It comes with its currency. */
const instalment = refine(text, known => numberIn(known) > 0)

const creditLine = record<LoanConfirmationDetail>(loan)
const instalmentLoan = record<LoanConfirmationDetail>({
  ...loan,
  numberOfInstalment: rawNumber(amount),
  instAmount: rawNumber(instalment),
})

/** Nobody signs a loan that doesn't say how much it is and what it costs. */
const detail: Shape<LoanConfirmationDetail> = given =>
  (isCreditLine((given ?? {}) as LoanConfirmationDetail) ? creditLine : instalmentLoan)(given)

/** What is kept back of a loan before it is paid out. */
const deductions = record({
  /** What is paid out. */
  netDisburseAmt: optional(rawNumber(numeric)),
  /** Sub-total of the deductions, or the annual fee of a credit line. */
  cfTotal: optional(numeric),
  handlingFee: optional(numeric),
  upFrontInterest: optional(numeric),
  /** Interest on deferred */
  applDefInt: optional(numeric),
  /** Bank charges for the electronic transfer */
  hexChange: optional(numeric),
  /** Loans that are settled out of this one. */
  chequeInfo: optional(validItemsOf(record({ formattedLoanAcctNo: text, settlementLoanAmt: numeric }))),
})
export type LoanDeductionDetail = Infer<typeof deductions>

/** A loan that waits for its confirmation. */
export type LoanToConfirm = { applicationDetail: LoanConfirmationDetail; deductionDetail?: LoanDeductionDetail }
export const loanToConfirm = record<LoanToConfirm>({ applicationDetail: detail, deductionDetail: optional(deductions) })
