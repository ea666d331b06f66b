import { getImageSource } from '@/core/helpers/uploadDocuments'
import type { Limits } from './limits'
import type { FpsCode, FpsCodeRequest, RepaymentAccountInfo, RepaymentMethod } from './repaymentSlice'

/** A code that is ready to pay with. It is only for this loan and this amount. */
export type RepaymentCode = {
  method: RepaymentMethod
  account: RepaymentAccountInfo
  /** In Hong Kong dollars. 0 for 7-Eleven, where the customer says the amount at the till. */
  amount: number
  /** The QR code. Missing for Circle K, whose barcode is made from the other fields. */
  image?: { uri: string }
  /** When an FPS code expires, in the lender's format. */
  expiryDate?: string
  /** When the code arrived, by the phone's clock. */
  cameAt?: number
}

/** A note on the repayment screen promises the same duration. */
const FPS_CODE_HOLDS_MS = 30 * 60_000

/**
 * Returns whether the code has expired. That is counted from its arrival, because the phone's clock may differ from the
 * lender's.
 */
export const hasExpired = ({ cameAt = Infinity }: RepaymentCode) => Date.now() - cameAt >= FPS_CODE_HOLDS_MS

const METHODS: readonly RepaymentMethod[] = ['FPS', 'SEVEN_ELEVEN', 'CIRCLE_K']

/** Returns the methods that the account accepts. Without a list it accepts all. */
export function acceptedMethods({ methods }: Partial<RepaymentAccountInfo> = {}) {
  return methods?.length ? METHODS.filter(method => methods.some(({ type }) => type === method)) : METHODS
}

/**
 * Returns the repayment method to begin with. It is the last chosen one, even if chosen for another account, as long as
 * this account accepts it.
 */
export function initialMethod(account: RepaymentAccountInfo | undefined, chosen: RepaymentMethod | '') {
  const offered = acceptedMethods(account)
  if (chosen && offered.includes(chosen)) return chosen
  if (!account) return undefined
  const usual = account.methods?.find(({ isDefault }) => isDefault)?.type ?? 'SEVEN_ELEVEN'
  return offered.includes(usual) ? usual : offered[0]
}

/** Returns the minimum payment and the balance due. An amount that the lender doesn't send is undefined. */
export function dueAmounts({ revolvingLoanFlag, revolvingLoan, installmentLoan }: RepaymentAccountInfo) {
  return revolvingLoanFlag
    ? { least: revolvingLoan?.minPayAmount, due: revolvingLoan?.accountBalance }
    : { due: installmentLoan?.accountBalance }
}

/**
 * Returns the repayment amount to begin with: the minimum payment or the balance due, within the limits. 0 if nothing
 * is due.
 */
export function initialAmount(account: RepaymentAccountInfo, { min, max }: Limits) {
  const { least, due = 0 } = dueAmounts(account)
  const amount = account.revolvingLoanFlag ? (least ?? 0) : due
  return amount > 1 ? Math.min(Math.max(amount, min), max) : amount
}

/**
 * Rounds the amount up for Circle K, which accepts whole dollars only. Rounded down, it would miss the minimum payment.
 */
export function roundForMethod(method: RepaymentMethod | undefined, amount: number, { max }: Limits) {
  if (method !== 'CIRCLE_K') return amount
  return amount <= max ? Math.min(Math.ceil(amount), Math.floor(max)) : Math.ceil(amount)
}

/** Returns whether the amount can be paid. 0 never can, whatever the limits are. */
export const isPayableAmount = (amount: number, { min, max }: Limits) => amount > 0 && amount >= min && amount <= max

export const takesAmount = (method?: RepaymentMethod) => method === 'FPS' || method === 'CIRCLE_K'

export type CodeRequest = { method: RepaymentMethod } & FpsCodeRequest

/** Returns the code to request, or nothing if the loan or the amount isn't valid. */
export function toCodeRequest(
  account: RepaymentAccountInfo | undefined,
  method: RepaymentMethod | undefined,
  amount: number,
  limits: Limits,
): CodeRequest | undefined {
  if (!method || !account) return undefined
  const { loanAccountNo: loanAcctNo, loanNo } = account
  if (![loanAcctNo, loanNo || 0].every(part => /^\d+$/.test(String(part)))) return undefined
  if (takesAmount(method) && !isPayableAmount(amount, limits)) return undefined
  return { method, loanAcctNo, loanNo: Number(loanNo || 0), payAmt: takesAmount(method) ? amount : 0 }
}

/** The codes that the lender has sent: the last one for FPS, and the one for 7-Eleven with its loan. */
export type ReceivedCodes = { fps?: FpsCode; cash: { code: string | null; account: string } }

/** Returns the requested code if it has arrived from the lender. Circle K needs no answer. */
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
