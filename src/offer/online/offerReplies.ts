import { amount, flag, optional, record, text, type Held } from '@/core/shapes'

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

/** What somebody accepts: how much, in how many monthly instalments, and of how much. */
export const wholeOffer = record({ ...facts, loanAmount: amount, installmentTerm: amount, installmentAmount: amount })
export type LoanOffer = Held<typeof wholeOffer>

/** The answer to a change or a proof. The lender may still have to work the offer out. */
export const offerSoFar = record({
  ...facts,
  loanAmount: optional(amount),
  installmentTerm: optional(amount),
  installmentAmount: optional(amount),
})
export type LoanOfferResult = Held<typeof offerSoFar>
