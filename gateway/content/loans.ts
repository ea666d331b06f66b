import { calculateMonthlyInstalment } from '@/core/helpers/instalment'
import type { LoanToConfirm } from '@/offer/signing/loanShapes'
import type { Application } from './applications'
import { listBanks } from './banks'
import { formatDay, addMonths } from './time'

/** In per cent. Larger loans cost less. */
const RATES = [
  { from: 500_000, perMonth: 0.65 },
  { from: 80_000, perMonth: 0.95 },
  { from: 0, perMonth: 1.25 },
]
/** Returns the interest rate of a loan, in per cent per month. */
export const getMonthlyRate = (loanAmount: number) => RATES.find(({ from }) => loanAmount >= from)?.perMonth ?? 0

/** Returns the monthly instalment in HK$, at the lender's interest rate for this amount. */
export const getInstalment = (loanAmount: number, months: number) =>
  calculateMonthlyInstalment(loanAmount, months, getMonthlyRate(loanAmount))

const formatDollars = (amount: number) => `HK$${amount.toLocaleString('en', { minimumFractionDigits: 2 })}`

const TRANSFER_FEE = 50

/**
 * Returns what a borrower sees before confirming a loan: its details, and what is deducted from the amount. Routes send
 * it as the `data` of their reply.
 */
export function getLoanToConfirm(loan: Application, language: 'en' | 'tc'): LoanToConfirm & { resultStatus: string } {
  const { loanAccountNo, loanAmount, installmentTerm, bankAccount, repaymentMethod } = loan
  const isCreditLine = ['08', '98'].includes(loanAccountNo.slice(2, 4))
  const bankName = listBanks(language).find(({ bankCode }) => bankCode === loan.bankCode)?.bankName ?? ''
  const written = loan.bankCode + bankAccount
  const perMonth = getMonthlyRate(loanAmount)
  const agreedOn = formatDay(loan.stageSince)
  /** Used in the agreements only. */
  const inWords = { loanAmountFormatted: formatDollars(loanAmount) }
  return {
    resultStatus: '0',
    applicationDetail: {
      loanACno: loanAccountNo,
      referenceNumber: loan.referenceNumber,
      borrowerName: loan.borrowerName,
      borrowerHKID: loan.customerId.replace(/-(.)$/, '($1)'),
      dob: loan.dob,
      loanAmount,
      ...inWords,
      numberOfInstalment: installmentTerm,
      interestRateInPercentage: perMonth,
      annualInterestRateBInPercentage: Math.round(((1 + perMonth / 100) ** 12 - 1) * 10_000) / 100,
      instAmount: formatDollars(loan.installmentAmount),
      repaymentMethod,
      bankAccountForWidthdrawal: written,
      bankNameForWidthdrawal: bankName,
      ...(repaymentMethod === 'AP' && { bankAccountForDDA: written, bankNameForDDA: bankName }),
      thirdReferralName: loan.thirdReferralName,
      campaignType: loan.campaignType,
      interestFreeCampaignArr: loan.interestFreeCampaignArr,
      agreementType: isCreditLine ? 'N' : 'I',
      dateOfAgreementFormatted: agreedOn,
      dateOfMaturityFormatted: addMonths(agreedOn, installmentTerm),
    },
    deductionDetail: isCreditLine
      ? { cfTotal: 0, handlingFee: 0, upFrontInterest: 0 }
      : {
          netDisburseAmt: loanAmount - TRANSFER_FEE,
          cfTotal: TRANSFER_FEE,
          handlingFee: 0,
          upFrontInterest: 0,
          applDefInt: 0,
          hexChange: TRANSFER_FEE,
          chequeInfo: [],
        },
  }
}
