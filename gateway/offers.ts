import { type Static, Type } from '@sinclair/typebox'
import { findApplication } from './applications'
import type { Application } from './content/applications'
import { listBanks } from './content/banks'
import { getInstalment, getMonthlyRate } from './content/loans'
import { mobileNo } from './customers'
import {
  type strictObject,
  successReply,
  type Gateway,
  jsonRequest,
  jsonPart,
  multipartRequest,
  refusalReply,
} from './apiFormat'
import type { Lender } from './lender'
import { files, isEncryptedPdf, PROTECTED_FILE_ERROR } from './uploads'

const OFFICER = { officerNameEN: 'Ms Lau', officerNameZH: '劉小姐', officerContact: '10000003' }

const text = Type.String()
const optionalText = Type.Optional(text)
/** Schema of an identity card number with a hyphen before the check character, as the app sends what was typed. */
export const typedIdNumber = Type.String({ pattern: String.raw`^[A-Z]{1,2}\d{6}-[\dA]$` })
/**
 * Schema of an identity card number with the check character after a hyphen or in brackets. The lender writes brackets.
 */
const idNumber = Type.String({ pattern: String.raw`^[A-Z]{1,2}\d{6}(-[\dA]|\([\dA]\))$` })
const date = Type.String({ pattern: String.raw`^\d{4}-\d\d-\d\d$` })

/** Fields that identify a loan and its borrower. */
export const borrowerFields = {
  loanAccountNo: Type.String({ pattern: String.raw`^\d{11}$` }),
  customerId: idNumber,
  dob: date,
}

/** Fields that give access to a loan: the nonce of the application, or the token of a proved mobile number. */
export const loanAccessFields = {
  requestType: Type.Optional(Type.Union([Type.Literal('OTP'), Type.Literal('NONCE')])),
  customerId: Type.Optional(idNumber),
  dob: Type.Optional(date),
  mobile: Type.Optional(mobileNo),
  token: optionalText,
  referenceNumber: optionalText,
  nonce: optionalText,
  nonceCreateDate: optionalText,
  loanAccountNo: Type.Optional(borrowerFields.loanAccountNo),
}
type LoanAccess = Static<ReturnType<typeof strictObject<typeof loanAccessFields>>>

const withHyphen = (customerId = '') => customerId.replace(/\((.)\)$/, '-$1')

/**
 * Returns whether the loan has this identity card number, date of birth and account number. Missing details are
 * ignored.
 */
const matchesDetails = (loan: Application, { customerId, dob, loanAccountNo }: LoanAccess) =>
  (!customerId || loan.customerId === withHyphen(customerId)) &&
  (!dob || loan.dob === dob) &&
  (!loanAccountNo || loan.loanAccountNo === loanAccountNo)

/**
 * Returns the application or branch loan to which `details` give access, or undefined. `details` need one of these
 * pairs:
 * - `referenceNumber` and `nonce`
 * - `customerId` and a `token` that proves the borrower's mobile number. If `referenceNumber` is given too, it must be
 *   the loan's reference or account number. If several loans match, the latest is returned.
 *
 * With either pair, `customerId`, `dob` and `loanAccountNo` must match the loan if they are given.
 */
export function findAccessibleLoan(lender: Lender, details: LoanAccess): Application | undefined {
  const known = details.referenceNumber && findApplication(lender, details.referenceNumber)
  if (known && details.nonce === known.nonce) return matchesDetails(known, details) ? known : undefined
  const isProved = (loan: Application) => !!details.token && lender.provedNumbers.get(details.token) === loan.mobile
  return findLoan(lender, details, isProved)
}

/**
 * Returns the latest application or branch loan that matches `details` and for which `isWanted` returns true, or
 * undefined. These details are compared:
 * - `customerId`, which is required
 * - `dob` and `loanAccountNo`, if given
 * - `referenceNumber`, if given. It may also match the loan's account number.
 */
export function findLoan(lender: Lender, details: LoanAccess, isWanted: (loan: Application) => boolean = () => true) {
  const isNamed = ({ referenceNumber, loanAccountNo }: Application) =>
    !details.referenceNumber || [referenceNumber, loanAccountNo].includes(details.referenceNumber)
  if (!details.customerId) return undefined
  // This also moves loans to their next stage when it is due.
  return [...lender.applications.keys()]
    .map(referenceNumber => findApplication(lender, referenceNumber)!)
    .findLast(loan => matchesDetails(loan, details) && isNamed(loan) && isWanted(loan))
}

const isOffered = ({ stage }: Application) => stage === 'LOAN_OFFER_STAGE' || stage === 'LOAN_CONFIRMATION_STAGE'

/**
 * Adds the routes to find the loan offer that follows an application, to see its stage and details, and to change it.
 * Also adds the route for the interest rate of a loan.
 */
export function addOfferRoutes(gateway: Gateway) {
  gateway.post(
    '/ovfmobilegateway/api/loanOffer/checkLoanOfferSMSNonce',
    { schema: jsonRequest({ referenceNo: text, nonce: text }) },
    ({ lender, body: { referenceNo, nonce } }) => {
      const loan = findApplication(lender, referenceNo)
      return successReply({ result: loan?.nonce === nonce && loan.stage === 'LOAN_OFFER_STAGE' })
    },
  )

  gateway.post(
    '/ovfmobilegateway/api/loanOffer/getCurrentStage',
    { schema: jsonRequest({ referenceNumber: text, nonce: optionalText, nonceCreateDate: optionalText }) },
    ({ lender, body: { referenceNumber, nonce } }) => {
      const loan = findApplication(lender, referenceNumber)
      if (!loan || loan.nonce !== nonce) return successReply({ resultStatus: '1' })
      return successReply({
        resultStatus: '0',
        currentStage: loan.stage,
        loanAccountNo: loan.loanAccountNo,
        ...OFFICER,
      })
    },
  )

  gateway.post(
    '/ovfmobilegateway/api/loanOffer/validateReferenceNo',
    {
      schema: jsonRequest({
        requestType: Type.Literal('OTP'),
        mobile: mobileNo,
        customerId: idNumber,
        dob: date,
        nonce: optionalText,
        referenceNumber: optionalText,
      }),
    },
    ({ lender, body: { customerId, dob, mobile, referenceNumber } }) => {
      const loan = findLoan(lender, { customerId, dob, referenceNumber }, loan => loan.isOnline && isOffered(loan))
      if (loan?.mobile !== mobile) return successReply({ resultStatus: '0', tokenValid: true, granted: false })
      const { nonce, nonceCreateDate, referenceNumber: found } = loan
      return successReply({
        resultStatus: '0',
        tokenValid: true,
        granted: true,
        nonce,
        nonceCreateDate,
        referenceNumber: found,
      })
    },
  )

  /**
   * Returns the loan offer. Other fields of the request change the offer first: amount, bank account or proof of it.
   */
  gateway.post(
    '/ovfmobilegateway/api/v2/loanOffer/loanApprovalResult',
    {
      schema: multipartRequest({
        doc: Type.Optional(files),
        request: jsonPart({
          ...loanAccessFields,
          revisedLoanAmount: Type.Optional(Type.Number({ minimum: 1000 })),
          revisedRepaymentTerms: optionalText,
          bankAccount: optionalText,
          bankAccountHolder: optionalText,
          bankName: optionalText,
          bankCode: optionalText,
          otherBankName: optionalText,
          repaymentMethod: Type.Optional(Type.Union([Type.Literal('AP'), Type.Literal('CA')])),
          isAppCompleted: Type.Optional(Type.Boolean()),
          isCheckSTL: Type.Optional(Type.Boolean()),
        }),
      }),
    },
    ({ lender, body: { request, doc } }) => {
      // Requests about a branch's loan have no `requestType`. Their borrower has proved the number in another request.
      const loan = request.requestType ? findAccessibleLoan(lender, request) : findLoan(lender, request)
      if (!loan || !isOffered(loan)) return successReply({ resultStatus: '2' })
      if (doc?.some(isEncryptedPdf)) return refusalReply(400, PROTECTED_FILE_ERROR)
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
      return successReply(toOffer(loan, request.language === 'en_US' ? 'en' : 'tc'))
    },
  )

  gateway.post(
    '/ovfmobilegateway/api/preapproval/getInterestRate',
    {
      schema: jsonRequest({
        loanCode: Type.Literal('01'),
        loanAmount: Type.Number(),
        numberOfInstalment: Type.Number(),
      }),
    },
    ({ body: { loanAmount } }) => successReply(getMonthlyRate(loanAmount)),
  )
}

function revise(loan: Application, loanAmount: number, months: number) {
  const installmentTerm = months || loan.installmentTerm
  Object.assign(loan, { loanAmount, installmentTerm, installmentAmount: getInstalment(loanAmount, installmentTerm) })
}

const toOffer = (loan: Application, language: 'en' | 'tc') => ({
  resultStatus: '0',
  lnAcctNo: loan.loanAccountNo,
  loanAmount: loan.loanAmount,
  installmentTerm: loan.installmentTerm,
  installmentAmount: loan.installmentAmount,
  customerId: loan.customerId.replace(/-(.)$/, '($1)'),
  bankAcctHolder: loan.borrowerName,
  bankName: listBanks(language).find(({ bankCode }) => bankCode === loan.bankCode)?.bankName,
  bankCode: loan.bankCode,
  repaymentMethod: loan.repaymentMethod,
  bankAcctFlag: loan.bankAcctFlag,
})
