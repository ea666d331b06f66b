import { amount, flag, optional, parseOrUndefined, record, text, type Infer, type Shape } from '@/core/shapes'
import { isCreditLine } from '@/offer/signing/loanFigures'

const facts = {
  /** The loan account number. */
  lnAcctNo: optional(text),
  /** With the check character in brackets. */
  customerId: optional(text),
  bankAcctHolder: optional(text),
  bankName: optional(text),
  bankCode: optional(text),
  /** AP: AutoPay, CA: cash. */
  repaymentMethod: optional(text),
  /** The bank account is known to be the customer's, so no proof is needed. */
  bankAcctFlag: optional(flag),
}

const creditLine = record({
  ...facts,
  loanAmount: amount,
  installmentTerm: optional(amount),
  installmentAmount: optional(amount),
})
const instalmentLoan = record({ ...facts, loanAmount: amount, installmentTerm: amount, installmentAmount: amount })
export type LoanOffer = Infer<typeof creditLine>

/** What somebody accepts: how much and, unless it is a credit line, in how many monthly instalments of how much. */
export const wholeOffer: Shape<LoanOffer> = given => {
  const { lnAcctNo: loanACno } = parseOrUndefined(record(facts), given) ?? {}
  return (isCreditLine({ loanACno }) ? creditLine : instalmentLoan)(given)
}

/** The answer to a change or a proof. The lender may still have to work the offer out. */
export const offerSoFar = record({
  ...facts,
  loanAmount: optional(amount),
  installmentTerm: optional(amount),
  installmentAmount: optional(amount),
})
export type LoanOfferResult = Infer<typeof offerSoFar>
