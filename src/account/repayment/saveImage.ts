import type { RepaymentCode } from './repaymentCode'

/** Puts a picture of the code among the customer's photos: of what was on screen at the press. */
export async function saveRepaymentImage(_code: RepaymentCode): Promise<void> {}
