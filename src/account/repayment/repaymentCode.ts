import { getImageSource } from '@/core/helpers/uploadDocuments'
import type { Limits } from './limits'
import type { FpsCode, FpsCodeRequest, RepaymentAccountInfo, RepaymentMethod } from './repaymentSlice'

/** A code that is ready to pay with: it pays this amount off this loan, and no other. */
export type RepaymentCode = {
  method: RepaymentMethod
  account: RepaymentAccountInfo
  /** In Hong Kong dollars; 0 at 7-Eleven, where the customer names it. */
  amount: number
  /** The QR code. Circle K has a barcode in its place, which follows from the rest. */
  image?: { uri: string }
  /** When a code for FPS ends, as the lender writes it. */
  expiryDate?: string
  /** When it came, by this phone's clock. */
  cameAt?: number
}

/** As the customer reads beneath it. */
const FPS_CODE_HOLDS_MS = 30 * 60_000

/** It pays nothing any more. The clock of the phone may be far from that of the lender. */
export const hasEnded = ({ cameAt = Infinity }: RepaymentCode) => Date.now() - cameAt >= FPS_CODE_HOLDS_MS

const METHODS: readonly RepaymentMethod[] = ['FPS', 'SEVEN_ELEVEN', 'CIRCLE_K']

/** An account without a list takes all. */
export function offeredMethods({ methods }: Partial<RepaymentAccountInfo> = {}) {
  return methods?.length ? METHODS.filter(method => methods.some(({ type }) => type === method)) : METHODS
}

/** The method to begin with: the last one that was chosen, for whichever account, as long as this one takes it. */
export function methodFor(account: RepaymentAccountInfo | undefined, chosen: RepaymentMethod | '') {
  const offered = offeredMethods(account)
  if (chosen && offered.includes(chosen)) return chosen
  if (!account) return undefined
  const usual = account.methods?.find(({ isDefault }) => isDefault)?.type ?? 'SEVEN_ELEVEN'
  return offered.includes(usual) ? usual : offered[0]
}

/** What is owed, the least first. What the lender doesn't tell is left out. */
export function suggestedAmounts({ revolvingLoanFlag, revolvingLoan, installmentLoan }: RepaymentAccountInfo) {
  return revolvingLoanFlag
    ? { least: revolvingLoan?.minPayAmount, due: revolvingLoan?.accountBalance }
    : { due: installmentLoan?.accountBalance }
}

/** What the customer most likely pays, brought into the limits. 0 when nothing is due. */
export function startAmount(account: RepaymentAccountInfo, { min, max }: Limits) {
  const { least, due = 0 } = suggestedAmounts(account)
  const amount = account.revolvingLoanFlag ? (least ?? 0) : due
  return amount > 1 ? Math.min(Math.max(amount, min), max) : amount
}

/** The till at Circle K takes whole dollars. With less than what is owed, the minimum would be missed. */
export function roundFor(method: RepaymentMethod | undefined, amount: number, { max }: Limits) {
  if (method !== 'CIRCLE_K') return amount
  return amount <= max ? Math.min(Math.ceil(amount), Math.floor(max)) : Math.ceil(amount)
}

/** 0 can never be paid, wherever the limit is. */
export const isWithin = (amount: number, { min, max }: Limits) => amount > 0 && amount >= min && amount <= max

export const takesAmount = (method?: RepaymentMethod) => method === 'FPS' || method === 'CIRCLE_K'

export type WantedCode = { method: RepaymentMethod } & FpsCodeRequest

/** What a code is to be for. Nothing while that would be nobody's loan or an amount that can't be paid. */
export function wantedCode(
  account: RepaymentAccountInfo | undefined,
  method: RepaymentMethod | undefined,
  amount: number,
  limits: Limits,
): WantedCode | undefined {
  if (!method || !account) return undefined
  const { loanAccountNo: loanAcctNo, loanNo } = account
  if (![loanAcctNo, loanNo || 0].every(part => /^\d+$/.test(String(part)))) return undefined
  if (takesAmount(method) && !isWithin(amount, limits)) return undefined
  return { method, loanAcctNo, loanNo: Number(loanNo || 0), payAmt: takesAmount(method) ? amount : 0 }
}

/** What the lender has sent: the last code for FPS, and the one for 7-Eleven with the number of its loan. */
export type SentCodes = { fps?: FpsCode; cash: { code: string | null; account: string } }

/** The lender's code, when it is the one that is wanted. */
export function codeFor(
  wanted: WantedCode | undefined,
  account: RepaymentAccountInfo | undefined,
  { fps, cash }: SentCodes,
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
