import { formatAmountToFixed } from '@/core/helpers/formats'
import type { LoanConfirmationDetail } from './types'

/** What is confirmed of a loan. */
export const CONFIRMED_FIGURES = [
  'borrowerName',
  'loanAmount',
  'numberOfInstalment',
  'interestRateInPercentage',
  'instAmount',
  'bankAccountForDDA',
  'bankAccountForWidthdrawal',
] as const

/** What stands for each date in the English and in the Chinese agreement until the loan is confirmed. */
const DATE_LABELS = [
  ['dateOfAgreementFormatted', 'Signing Date of the Agreement', '協議日期'],
  ['dateOfMaturityFormatted', 'Maturity Date of the Agreement', '協議到期日'],
  ['acceptDate1', 'Signing Date and Time of the Agreement', '協議日期及時間'],
  ['acceptDate2', 'Signing Date and Time of the Agreement', '協議日期及時間'],
] as const

/** Makes a loan ready for the texts of its agreements: each date or its label, and the rate with two decimals. */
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
