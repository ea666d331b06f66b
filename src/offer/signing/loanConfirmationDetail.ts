import { formatAmountToFixed } from '@/core/helpers/formats'
import type { LoanConfirmationDetail } from './types'

/** The fields of a loan that the borrower confirms. */
export const CONFIRMED_FIELDS = [
  'borrowerName',
  'loanAmount',
  'numberOfInstalment',
  'interestRateInPercentage',
  'instAmount',
  'bankAccountForDDA',
  'bankAccountForWidthdrawal',
] as const

/** Each date field, with the English and the Chinese label that can take the date's place in an agreement. */
const DATE_LABELS = [
  ['dateOfAgreementFormatted', 'Signing Date of the Agreement', '協議日期'],
  ['dateOfMaturityFormatted', 'Maturity Date of the Agreement', '協議到期日'],
  ['acceptDate1', 'Signing Date and Time of the Agreement', '協議日期及時間'],
  ['acceptDate2', 'Signing Date and Time of the Agreement', '協議日期及時間'],
] as const

/**
 * Returns a copy of a loan with the fields that the texts of its agreements need:
 *
 * - Each date gets an English and a Chinese field (`EN…`, `ZH…`). Both contain the date if it is known and `confirmed`
 *   is true. Otherwise they contain a label, such as "Signing Date of the Agreement".
 * - The annual interest rate gets two decimals.
 */
export function modifyLoanConfirmationDetail(request: {
  confirmed?: boolean
  loanConfirmationDetail: LoanConfirmationDetail
}) {
  const detail = { ...request.loanConfirmationDetail }
  for (const [field, english, chinese] of DATE_LABELS) {
    const date = request.confirmed ? detail[field] : undefined
    detail[`EN${field}`] = date || english
    detail[`ZH${field}`] = date || chinese
  }
  const rate = detail.annualInterestRateBInPercentage
  if (rate) detail.annualInterestRateBInPercentage = formatAmountToFixed(rate)
  return detail
}
