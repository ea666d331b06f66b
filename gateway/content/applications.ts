import { type Static, Type } from '@sinclair/typebox'
import { strictObject } from '../apiFormat'
import { getInstalment } from './loans'

const Stage = Type.Union([
  Type.Literal('LOAN_PROCESSING_STAGE'),
  Type.Literal('LOAN_OFFER_STAGE'),
  Type.Literal('LOAN_CONFIRMATION_STAGE'),
  Type.Literal('RETAKE_IDV_STAGE'),
  Type.Literal('LOAN_COMPLETED_STAGE'),
  Type.Literal('LOAN_WAIT_FOR_DB_STAGE'),
  Type.Literal('LOAN_CANCELLED_STAGE'),
  Type.Literal('LOAN_REJECTED_STAGE'),
])

/** A submitted application, or a loan that was granted at a branch. */
export const Application = strictObject({
  referenceNumber: Type.String({ pattern: '^[a-zA-Z0-9]{1,22}$' }),
  customerId: Type.String(),
  borrowerName: Type.String(),
  /** YYYY-MM-DD */
  dob: Type.String(),
  mobile: Type.String(),
  /** True: the customer applied in the app. False: the loan was granted at a branch. */
  isOnline: Type.Boolean(),
  stage: Stage,
  /** When the stage began, in milliseconds. */
  stageSince: Type.Number(),
  loanAccountNo: Type.String({ pattern: String.raw`^\d{11}$` }),
  /** Gives access to this application without a login. The lender's messages contain it. */
  nonce: Type.String(),
  nonceCreateDate: Type.String(),
  /** Opens the repeated identity check, while `stage` is `RETAKE_IDV_STAGE`. */
  retakeToken: Type.String(),
  lastIdvMethod: Type.Union([Type.Literal('TU'), Type.Literal('IAMSMART')]),
  loanAmount: Type.Integer(),
  /** In months. */
  installmentTerm: Type.Integer(),
  installmentAmount: Type.Integer(),
  bankCode: Type.String(),
  bankAccount: Type.String(),
  repaymentMethod: Type.Union([Type.Literal('AP'), Type.Literal('CA')]),
  /** The bank account was already proved to be the customer's. */
  bankAcctFlag: Type.Boolean(),
  /** Who referred the customer (`thirdReferralName`), and the campaigns that the loan is part of. */
  thirdReferralName: Type.String(),
  campaignType: Type.String(),
  interestFreeCampaignArr: Type.String(),
  /** When the borrower confirmed the loan, in milliseconds. */
  confirmedAt: Type.Optional(Type.Number()),
})
export type Application = Static<typeof Application>

/**
 * Creates a submitted application that the lender is still processing: HK$50,000 over 12 months, for the customer
 * "active". It isn't added to `lender.applications`.
 */
export const newApplication = (referenceNumber: string): Application => ({
  referenceNumber,
  customerId: 'A123456-3',
  borrowerName: 'CHAN MEI LING',
  dob: '1990-03-15',
  mobile: '60000001',
  isOnline: true,
  stage: 'LOAN_PROCESSING_STAGE',
  stageSince: Date.now(),
  loanAccountNo: '10810000017',
  nonce: `nonce-${referenceNumber}`,
  nonceCreateDate: '2024-12-01T09:00:00.000Z',
  retakeToken: `retake-${referenceNumber}`,
  lastIdvMethod: 'TU',
  loanAmount: 50000,
  installmentTerm: 12,
  installmentAmount: getInstalment(50_000, 12),
  bankCode: '901',
  bankAccount: '123456789012',
  repaymentMethod: 'AP',
  bankAcctFlag: false,
  thirdReferralName: '',
  campaignType: '',
  interestFreeCampaignArr: '',
})

const newBranchLoan = (loanAccountNo: string, more: Partial<Application> = {}): Application => ({
  ...newApplication(`BR${loanAccountNo}`),
  loanAccountNo,
  isOnline: false,
  stage: 'LOAN_CONFIRMATION_STAGE',
  ...more,
})

/** Creates three loans that a branch has granted to the test customer "active". All still have to be confirmed. */
export const createBranchLoans = () => [
  newBranchLoan('10810000101'),
  newBranchLoan('10540000102', { loanAmount: 30_000, installmentAmount: getInstalment(30_000, 12) }),
  newBranchLoan('10080000103', {
    loanAmount: 80_000,
    installmentTerm: 60,
    installmentAmount: getInstalment(80_000, 60),
    thirdReferralName: 'Sunny Introductions Ltd',
  }),
]

/** Valid promotion codes, and what they offer. */
export const PROMOTIONS: Record<string, { campaignDescription: string; campaignDescriptionCN: string }> = {
  WELCOME: {
    campaignDescription: 'HK$500 supermarket vouchers once your loan is drawn',
    campaignDescriptionCN: '成功提取貸款即送 HK$500 超市禮券',
  },
}
