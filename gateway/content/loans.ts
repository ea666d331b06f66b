import { monthlyInstalment } from '@/core/helpers/instalment'
import type { LoanToConfirm } from '@/offer/signing/loanReplies'
import type { Application } from './applications'
import { banksIn } from './banks'
import { dayOf, monthsAfter } from './time'

/** In per cent. Larger loans cost less. */
const RATES = [
  { from: 500_000, perMonth: 0.65 },
  { from: 80_000, perMonth: 0.95 },
  { from: 0, perMonth: 1.25 },
]
export const rateFor = (loanAmount: number) => RATES.find(({ from }) => loanAmount >= from)?.perMonth ?? 0

export const instalmentOf = (loanAmount: number, months: number) =>
  monthlyInstalment(loanAmount, months, rateFor(loanAmount))

const dollars = (amount: number) => `HK$${amount.toLocaleString('en', { minimumFractionDigits: 2 })}`

const TRANSFER = 50

/** What is lent, and what is kept back, as the borrower reads it before signing. */
export function loanToConfirm(loan: Application, language: 'en' | 'tc'): LoanToConfirm & { resultStatus: string } {
  const { loanAccountNo, loanAmount, installmentTerm, bankAccount, repaymentMethod } = loan
  const isCreditLine = ['08', '98'].includes(loanAccountNo.slice(2, 4))
  const bankName = banksIn(language).find(({ bankCode }) => bankCode === loan.bankCode)?.bankName ?? ''
  const written = loan.bankCode + bankAccount
  const perMonth = rateFor(loanAmount)
  const agreedOn = dayOf(loan.stageSince)
  /** Only the agreements name it. */
  const inWords = { loanAmountFormatted: dollars(loanAmount) }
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
      instAmount: dollars(loan.installmentAmount),
      repaymentMethod,
      bankAccountForWidthdrawal: written,
      bankNameForWidthdrawal: bankName,
      ...(repaymentMethod === 'AP' && { bankAccountForDDA: written, bankNameForDDA: bankName }),
      thirdReferralName: loan.thirdReferralName,
      campaignType: loan.campaignType,
      interestFreeCampaignArr: loan.interestFreeCampaignArr,
      agreementType: isCreditLine ? 'N' : 'I',
      dateOfAgreementFormatted: agreedOn,
      dateOfMaturityFormatted: monthsAfter(agreedOn, installmentTerm),
    },
    deductionDetail: isCreditLine
      ? { cfTotal: 0, handlingFee: 0, upFrontInterest: 0 }
      : {
          netDisburseAmt: loanAmount - TRANSFER,
          cfTotal: TRANSFER,
          handlingFee: 0,
          upFrontInterest: 0,
          applDefInt: 0,
          hexChange: TRANSFER,
          chequeInfo: [],
        },
  }
}
