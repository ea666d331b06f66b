import {
  also,
  amount,
  figure,
  optional,
  record,
  rowsOf,
  text,
  words,
  written,
  type Held,
  type Shape,
} from '@/core/shapes'
import { isCreditLine, numberIn } from './loanFigures'
import type { LoanConfirmationDetail } from './types'

/** Where the code goes that opens a loan. */
export const verification = record({ mobile: words, countryCode: optional(text) })

const loan = {
  loanACno: words,
  borrowerName: words,
  loanAmount: written(amount),
  annualInterestRateBInPercentage: figure,
}
/** It comes with its currency. */
const instalment = also(text, known => numberIn(known) > 0)

const creditLine = record<LoanConfirmationDetail>(loan)
const instalmentLoan = record<LoanConfirmationDetail>({
  ...loan,
  numberOfInstalment: written(amount),
  instAmount: written(instalment),
})

/** Nobody signs a loan that doesn't say how much it is and what it costs. */
const detail: Shape<LoanConfirmationDetail> = given =>
  (isCreditLine((given ?? {}) as LoanConfirmationDetail) ? creditLine : instalmentLoan)(given)

/** What is kept back of a loan before it is paid out. */
const deductions = record({
  /** What is paid out. */
  netDisburseAmt: optional(written(figure)),
  /** Sub-total of the deductions, or the annual fee of a credit line. */
  cfTotal: optional(figure),
  handlingFee: optional(figure),
  upFrontInterest: optional(figure),
  /** Interest on deferred */
  applDefInt: optional(figure),
  /** Bank charges for the electronic transfer */
  hexChange: optional(figure),
  /** Loans that are settled out of this one. */
  chequeInfo: optional(rowsOf(record({ formattedLoanAcctNo: text, settlementLoanAmt: figure }))),
})
export type LoanDeductionDetail = Held<typeof deductions>

/** A loan that waits for its confirmation. */
export type LoanToConfirm = { applicationDetail: LoanConfirmationDetail; deductionDetail?: LoanDeductionDetail }
export const loanToConfirm = record<LoanToConfirm>({ applicationDetail: detail, deductionDetail: optional(deductions) })
