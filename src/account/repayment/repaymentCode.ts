import { getImageSource } from '@/core/helpers/uploadDocuments'
import type { AmountLimits } from './amountLimits'
import type { FpsCode, FpsCodeRequest, RepaymentAccountInfo, RepaymentMethod } from './repaymentSlice'

/** A code to pay with. It is only for this loan and this amount. */
export type RepaymentCode = {
  method: RepaymentMethod
  account: RepaymentAccountInfo
  /** In Hong Kong dollars. 0 for 7-Eleven, where the customer says the amount at the till. */
  amount: number
  /** The QR code. Missing for Circle K, whose barcode is made from the other fields. */
  image?: { uri: string }
  /** When an FPS code expires, in the lender's format. */
  expiryDate?: string
  /** When the FPS code arrived, in milliseconds since 1970 by the phone's clock. */
  cameAt?: number
}

/** The repayment screen promises the customer the same duration. */
const FPS_CODE_LIFETIME_MS = 30 * 60_000

/**
 * Returns whether the code has expired. Only FPS codes expire. The time is counted from the code's arrival, because the
 * phone's clock may differ from the lender's.
 */
export const isCodeExpired = ({ cameAt = Infinity }: RepaymentCode) => Date.now() - cameAt >= FPS_CODE_LIFETIME_MS

const METHODS: readonly RepaymentMethod[] = ['FPS', 'SEVEN_ELEVEN', 'CIRCLE_K']

/**
 * Returns the repayment methods that the account accepts, in the order in which they are shown. If the lender sends no
 * list or an empty one, the account accepts all.
 */
export function getAcceptedMethods({ methods }: Partial<RepaymentAccountInfo> = {}) {
  return methods?.length ? METHODS.filter(method => methods.some(({ type }) => type === method)) : METHODS
}

/**
 * Returns the repayment method to select first. Until `account` has loaded, returns the customer's last choice
 * (`chosen`), or undefined if there is none.
 *
 * Then returns the first of these that the account accepts:
 * - the customer's last choice
 * - the account's default, or 7-Eleven if the lender marks none
 * - the first accepted method on screen
 */
export function getInitialMethod(account: RepaymentAccountInfo | undefined, chosen: RepaymentMethod | '') {
  const offered = getAcceptedMethods(account)
  if (chosen && offered.includes(chosen)) return chosen
  if (!account) return undefined
  const usual = account.methods?.find(({ isDefault }) => isDefault)?.type ?? 'SEVEN_ELEVEN'
  return offered.includes(usual) ? usual : offered[0]
}

/** Names an amount that is due: the minimum payment (`minimum`) or the balance due (`due`). */
export type DueAmountKind = 'minimum' | 'due'

/**
 * Returns the minimum payment (`minimum`) and the balance due (`due`) of a loan, in Hong Kong dollars. Only revolving
 * loans have a minimum payment. An amount that the lender hasn't sent is undefined.
 */
export function getDueAmounts({
  revolvingLoanFlag,
  revolvingLoan,
  installmentLoan,
}: RepaymentAccountInfo): Partial<Record<DueAmountKind, number>> {
  return revolvingLoanFlag
    ? { minimum: revolvingLoan?.minPayAmount, due: revolvingLoan?.accountBalance }
    : { due: installmentLoan?.accountBalance }
}

/**
 * Returns the amount to suggest first, in Hong Kong dollars: the minimum payment of a revolving loan, or the balance
 * due of an instalment loan. An unknown amount is 0.
 * Replaces an amount outside the limits by the nearest limit, but leaves amounts up to HK$1 as they are.
 */
export function getInitialAmount(account: RepaymentAccountInfo, { min, max }: AmountLimits) {
  const { minimum, due = 0 } = getDueAmounts(account)
  const amount = account.revolvingLoanFlag ? (minimum ?? 0) : due
  return amount > 1 ? Math.min(Math.max(amount, min), max) : amount
}

/**
 * Rounds the amount up to whole dollars for Circle K. Other methods accept cents, so their amounts stay as they are.
 * Rounding never lifts an amount over the limit `max`.
 */
export function roundForMethod(method: RepaymentMethod | undefined, amount: number, { max }: AmountLimits) {
  if (method !== 'CIRCLE_K') return amount
  // Rounds up, because less would miss the minimum payment.
  return amount <= max ? Math.min(Math.ceil(amount), Math.floor(max)) : Math.ceil(amount)
}

/** Returns whether the amount is within the limits. 0 never counts as payable, whatever the limits are. */
export const isPayableAmount = (amount: number, { min, max }: AmountLimits) =>
  amount > 0 && amount >= min && amount <= max

/** Returns whether the code of this method contains the amount. At 7-Eleven the customer says it at the till. */
export const isAmountInCode = (method?: RepaymentMethod) => method === 'FPS' || method === 'CIRCLE_K'

/** Which code to request. `payAmt` is 0 if the code doesn't contain the amount. */
export type CodeRequest = { method: RepaymentMethod } & FpsCodeRequest

/**
 * Returns a description of the repayment code for this loan, method and amount. Returns undefined if no code is
 * possible:
 * - The loan or the method is missing.
 * - The loan's number is invalid.
 * - The amount is outside the limits. This doesn't matter for 7-Eleven, whose code doesn't contain the amount.
 */
export function toCodeRequest(
  account: RepaymentAccountInfo | undefined,
  method: RepaymentMethod | undefined,
  amount: number,
  limits: AmountLimits,
): CodeRequest | undefined {
  if (!method || !account) return undefined
  const { loanAccountNo: loanAcctNo, loanNo } = account
  if (![loanAcctNo, loanNo || 0].every(part => /^\d+$/.test(String(part)))) return undefined
  if (isAmountInCode(method) && !isPayableAmount(amount, limits)) return undefined
  return { method, loanAcctNo, loanNo: Number(loanNo || 0), payAmt: isAmountInCode(method) ? amount : 0 }
}

/** The codes that the lender has sent: the last one for FPS, and the one for 7-Eleven with its loan number. */
export type ReceivedCodes = { fps?: FpsCode; cash: { code: string | null; account: string } }

/**
 * Returns the code that `wanted` describes, or undefined until the lender has sent it. An expired code is returned too:
 * check `isCodeExpired`.
 * For Circle K, returns a code without `image` at once, because the app draws the barcode itself.
 */
export function findRequestedCode(
  wanted: CodeRequest | undefined,
  account: RepaymentAccountInfo | undefined,
  { fps, cash }: ReceivedCodes,
): RepaymentCode | undefined {
  if (!wanted || !account) return undefined
  const { method, loanAcctNo, loanNo, payAmt: amount } = wanted
  if (method === 'CIRCLE_K') return { method, account, amount }

  const asked = fps?.askedFor
  const isWanted =
    method === 'FPS'
      ? asked?.loanAcctNo === loanAcctNo && asked.loanNo === loanNo && asked.payAmt === amount
      : cash.account === loanAcctNo
  const image = isWanted && getImageSource(method === 'FPS' ? fps?.byte64ImgStr : cash.code)
  if (!image) return undefined
  const end = method === 'FPS' ? { expiryDate: fps?.timeOut, cameAt: fps?.cameAt } : {}
  return { method, account, amount, image, ...end }
}
