import { amount, flag, optional, parseOrUndefined, record, text, type Infer, type Shape } from '@/core/shapes'
import { isCreditLine } from '@/offer/signing/loanFigures'

const fields = {
  /** The loan account number. */
  lnAcctNo: optional(text),
  /** The identity card number, such as A123456(3). */
  customerId: optional(text),
  bankAcctHolder: optional(text),
  bankName: optional(text),
  bankCode: optional(text),
  /** AP: AutoPay, CA: cash. */
  repaymentMethod: optional(text),
  /** True if the lender knows that the bank account is the customer's. Then no proof is needed. */
  bankAcctFlag: optional(flag),
}

const creditLine = record({
  ...fields,
  loanAmount: amount,
  installmentTerm: optional(amount),
  installmentAmount: optional(amount),
})
const instalmentLoan = record({ ...fields, loanAmount: amount, installmentTerm: amount, installmentAmount: amount })
export type LoanOffer = Infer<typeof creditLine>

/**
 * Accepts an offer only if it has all its figures: the amount and, unless it is a revolving loan, the number of
 * instalments and the monthly instalment. For an offer that the customer is about to accept. Don't call this shape
 * yourself, but pass it to a function such as `parseOrUndefined`.
 */
export const completeOffer: Shape<LoanOffer> = given => {
  const { lnAcctNo: loanACno } = parseOrUndefined(record(fields), given) ?? {}
  return (isCreditLine({ loanACno }) ? creditLine : instalmentLoan)(given)
}

/**
 * Validates an offer whose figures may be missing. For the answer to a change, a bank account or a proof: the lender
 * may still be working out the offer.
 */
export const partialOffer = record({
  ...fields,
  loanAmount: optional(amount),
  installmentTerm: optional(amount),
  installmentAmount: optional(amount),
})
export type LoanOfferResult = Infer<typeof partialOffer>
