import { type Static, Type } from '@sinclair/typebox'
import { findApplication } from './applications'
import type { Application } from './content/applications'
import { banksIn } from './content/banks'
import { instalmentOf, rateFor } from './content/loans'
import { mobileNo } from './customers'
import { type exactly, good, type Gateway, jsonCall, jsonPart, partsCall, refused } from './kit'
import type { Lender } from './lender'
import { files, isProtected, PROTECTED_FILE } from './uploads'

const OFFICER = { officerNameEN: 'Ms Lau', officerNameZH: '劉小姐', officerContact: '10000003' }

const text = Type.String()
const maybe = Type.Optional(text)
/** With a hyphen before the check character. */
export const typedCard = Type.String({ pattern: String.raw`^[A-Z]{1,2}\d{6}-[\dA]$` })
/** The same, or as the lender writes it: with the character in brackets. */
const card = Type.String({ pattern: String.raw`^[A-Z]{1,2}\d{6}(-[\dA]|\([\dA]\))$` })
const date = Type.String({ pattern: String.raw`^\d{4}-\d\d-\d\d$` })

/** Whose loan it is. */
export const identity = { loanAccountNo: Type.String({ pattern: String.raw`^\d{11}$` }), customerId: card, dob: date }

/** What opens a loan: the nonce of the application on this phone, or a proved number. */
export const proof = {
  requestType: Type.Optional(Type.Union([Type.Literal('OTP'), Type.Literal('NONCE')])),
  customerId: Type.Optional(card),
  dob: Type.Optional(date),
  mobile: Type.Optional(mobileNo),
  token: maybe,
  referenceNumber: maybe,
  nonce: maybe,
  nonceCreateDate: maybe,
  loanAccountNo: Type.Optional(identity.loanAccountNo),
}
type Proof = Static<ReturnType<typeof exactly<typeof proof>>>

const withHyphen = (customerId = '') => customerId.replace(/\((.)\)$/, '-$1')

/** Whether nothing that is given tells of another loan. */
const fits = (loan: Application, { customerId, dob, loanAccountNo }: Proof) =>
  (!customerId || loan.customerId === withHyphen(customerId)) &&
  (!dob || loan.dob === dob) &&
  (!loanAccountNo || loan.loanAccountNo === loanAccountNo)

/** The loan of these details, if they open it. */
export function openedLoan(lender: Lender, given: Proof): Application | undefined {
  const known = given.referenceNumber && findApplication(lender, given.referenceNumber)
  if (known && given.nonce === known.nonce) return fits(known, given) ? known : undefined
  const isProved = (loan: Application) => !!given.token && lender.proofs.get(given.token) === loan.mobile
  return findLoan(lender, given, isProved)
}

/** The latest loan of this borrower that all given details fit. */
export function findLoan(lender: Lender, given: Proof, isWanted: (loan: Application) => boolean = () => true) {
  const isNamed = ({ referenceNumber, loanAccountNo }: Application) =>
    !given.referenceNumber || [referenceNumber, loanAccountNo].includes(given.referenceNumber)
  if (!given.customerId) return undefined
  const found = [...lender.applications.values()].findLast(loan => fits(loan, given) && isNamed(loan) && isWanted(loan))
  return found && findApplication(lender, found.referenceNumber)
}

const isOpen = ({ stage }: Application) => stage === 'LOAN_OFFER_STAGE' || stage === 'LOAN_CONFIRMATION_STAGE'

/** What the lender offers after an application. */
export function offerCalls(gateway: Gateway) {
  gateway.post(
    '/ovfmobilegateway/api/loanOffer/checkLoanOfferSMSNonce',
    { schema: jsonCall({ referenceNo: text, nonce: text }) },
    ({ lender, body: { referenceNo, nonce } }) => {
      const loan = findApplication(lender, referenceNo)
      return good({ result: loan?.nonce === nonce && loan.stage === 'LOAN_OFFER_STAGE' })
    },
  )

  gateway.post(
    '/ovfmobilegateway/api/loanOffer/getCurrentStage',
    { schema: jsonCall({ referenceNumber: text, nonce: maybe, nonceCreateDate: maybe }) },
    ({ lender, body: { referenceNumber, nonce } }) => {
      const loan = findApplication(lender, referenceNumber)
      if (!loan || loan.nonce !== nonce) return good({ resultStatus: '1' })
      return good({ resultStatus: '0', currentStage: loan.stage, loanAccountNo: loan.loanAccountNo, ...OFFICER })
    },
  )

  gateway.post(
    '/ovfmobilegateway/api/loanOffer/validateReferenceNo',
    {
      schema: jsonCall({
        requestType: Type.Literal('OTP'),
        mobile: mobileNo,
        customerId: card,
        dob: date,
        nonce: maybe,
        referenceNumber: maybe,
      }),
    },
    ({ lender, body: { customerId, dob, mobile, referenceNumber } }) => {
      const loan = findLoan(lender, { customerId, dob, referenceNumber }, loan => loan.isOnline && isOpen(loan))
      if (loan?.mobile !== mobile) return good({ resultStatus: '0', tokenValid: true, granted: false })
      const { nonce, nonceCreateDate, referenceNumber: found } = loan
      return good({
        resultStatus: '0',
        tokenValid: true,
        granted: true,
        nonce,
        nonceCreateDate,
        referenceNumber: found,
      })
    },
  )

  /** The offer. Whatever else comes with the request changes it first. */
  gateway.post(
    '/ovfmobilegateway/api/v2/loanOffer/loanApprovalResult',
    {
      schema: partsCall({
        doc: Type.Optional(files),
        request: jsonPart({
          ...proof,
          revisedLoanAmount: Type.Optional(Type.Number({ minimum: 1000 })),
          revisedRepaymentTerms: maybe,
          bankAccount: maybe,
          bankAccountHolder: maybe,
          bankName: maybe,
          bankCode: maybe,
          otherBankName: maybe,
          repaymentMethod: Type.Optional(Type.Union([Type.Literal('AP'), Type.Literal('CA')])),
          isAppCompleted: Type.Optional(Type.Boolean()),
          isCheckSTL: Type.Optional(Type.Boolean()),
        }),
      }),
    },
    ({ lender, body: { request, doc } }) => {
      // Loans of a branch are looked up, and their borrower has proved the number to other calls.
      const loan = request.requestType ? openedLoan(lender, request) : findLoan(lender, request)
      if (!loan || !isOpen(loan)) return good({ resultStatus: '2' })
      if (doc?.some(isProtected)) return refused(400, PROTECTED_FILE)
      if (request.revisedLoanAmount) revise(loan, request.revisedLoanAmount, Number(request.revisedRepaymentTerms))
      if (request.isCheckSTL) {
        loan.bankCode = request.bankCode ?? loan.bankCode
        loan.bankAccount = request.bankAccount ?? loan.bankAccount
        loan.repaymentMethod = request.repaymentMethod ?? loan.repaymentMethod
      }
      const isSettled = request.isCheckSTL ? loan.bankAcctFlag : !!doc && request.isAppCompleted
      Object.assign(loan, {
        ...(request.revisedLoanAmount && { stage: 'LOAN_PROCESSING_STAGE', stageSince: lender.now() }),
        ...(isSettled && { stage: 'LOAN_CONFIRMATION_STAGE', stageSince: lender.now() }),
      })
      return good(offerOf(loan, request.language === 'en_US' ? 'en' : 'tc'))
    },
  )

  gateway.post(
    '/ovfmobilegateway/api/preapproval/getInterestRate',
    {
      schema: jsonCall({ loanCode: Type.Literal('01'), loanAmount: Type.Number(), numberOfInstalment: Type.Number() }),
    },
    ({ body: { loanAmount } }) => good(rateFor(loanAmount)),
  )
}

function revise(loan: Application, loanAmount: number, months: number) {
  const installmentTerm = months || loan.installmentTerm
  Object.assign(loan, { loanAmount, installmentTerm, installmentAmount: instalmentOf(loanAmount, installmentTerm) })
}

const offerOf = (loan: Application, language: 'en' | 'tc') => ({
  resultStatus: '0',
  lnAcctNo: loan.loanAccountNo,
  loanAmount: loan.loanAmount,
  installmentTerm: loan.installmentTerm,
  installmentAmount: loan.installmentAmount,
  customerId: loan.customerId.replace(/-(.)$/, '($1)'),
  bankAcctHolder: loan.borrowerName,
  bankName: banksIn(language).find(({ bankCode }) => bankCode === loan.bankCode)?.bankName,
  bankCode: loan.bankCode,
  repaymentMethod: loan.repaymentMethod,
  bankAcctFlag: loan.bankAcctFlag,
})
