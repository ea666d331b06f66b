/*
 * Takes a borrower from identification to a confirmed loan, on one of two paths. The `loanOffer`
 * routes find the loan with `findAccessibleLoan`, while the `confirmation` routes for branch loans
 * use `findBranchLoan`, which needs a mobile number proved beforehand. Both paths share `confirm`
 * and `sendAgreement`. The details, the comparison of figures and the agreement all start from
 * `getLoanToConfirm`, so the borrower is held to the same data that was shown. Confirming changes
 * the loan in place and moves it to `LOAN_WAIT_FOR_DB_STAGE`.
 */
import { Type } from '@sinclair/typebox'
import type { FastifyReply } from 'fastify'
import { fillTemplate, getAgreementTextKey } from '@/offer/signing/agreements/agreementText'
import { modifyLoanConfirmationDetail } from '@/offer/signing/loanConfirmationDetail'
import type { Application } from './content/applications'
import { getLoanToConfirm } from './content/loans'
import { en } from './content/texts/en'
import { tc } from './content/texts/tc'
import { formatTime } from './content/time'
import { mobileNo } from './customers'
import { createDocumentPdf } from './drawing/documentPdf'
import { downloadRequest, successReply, type Gateway, jsonRequest } from './apiFormat'
import type { Lender } from './lender'
import { findLoan, borrowerFields, findAccessibleLoan, loanAccessFields, typedIdNumber } from './offers'

const RESULTS = { good: '0', expired: '2', changed: '-2', noMatch: '6101', isOnline: '1102' }

const optionalText = Type.Optional(Type.String())
/**
 * Only 'en_US' selects the English texts; any other value gives the Chinese ones.
 */
const toTextLanguage = (language: string) => (language === 'en_US' ? 'en' : 'tc')

/** The loan as the app showed it to the borrower. The request is refused if amount or instalment have changed since. */
const loanFigures = {
  ...borrowerFields,
  borrowerName: Type.String(),
  loanAmount: Type.Number(),
  numberOfInstalment: Type.Number(),
  interestRateInPercentage: Type.Number(),
  instAmount: Type.String(),
  bankAccountForDDA: optionalText,
  bankAccountForWidthdrawal: optionalText,
}
/** Proves the borrower's mobile number in requests about a branch's loan. */
const numberProofFields = { tempJwtToken: Type.String(), mobile: mobileNo, countryCode: Type.String() }
/**
 * What `findBranchLoan` needs from a request. The token leads to a number in
 * `lender.provedNumbers`, and the loan is found only if that is its own mobile number.
 */
type NumberProof = { tempJwtToken: string; customerId: string; dob: string }

const isUnconfirmed = ({ stage }: Application) => stage === 'LOAN_CONFIRMATION_STAGE'
/**
 * The stage alone isn't enough, because a test can set it without a confirmation.
 * `LOAN_COMPLETED_STAGE` counts too: a waiting loan moves there by itself after a minute, and a
 * repeated request may come later than that.
 */
const isConfirmed = ({ stage, confirmedAt }: Application): boolean =>
  !!confirmedAt && (stage === 'LOAN_WAIT_FOR_DB_STAGE' || stage === 'LOAN_COMPLETED_STAGE')

/**
 * Adds the routes with which borrowers identify themselves, read the loan's details and agreement, and confirm the
 * loan. Loans that were granted at a branch have separate routes, which are added too.
 */
export function addConfirmationRoutes(gateway: Gateway) {
  const toVerifiedReply = ({ mobile }: Application) =>
    successReply({ resultStatus: RESULTS.good, mobile, countryCode: '852' })
  // Confirms the loan and returns it, or returns undefined if there is no loan, the figures differ
  // or the stage doesn't allow it. The callers answer all three cases with `RESULTS.changed`.
  const confirm = (
    lender: Lender,
    loan: Application | undefined,
    shown: { loanAmount: number; instAmount: string },
  ) => {
    if (!loan) return
    const { loanAmount, instAmount } = getLoanToConfirm(loan, 'en').applicationDetail
    // The figures are compared before the stage, so a repeated request must carry the right ones
    // too. `instAmount` is compared as text: "1,000" and "1000" would count as different.
    if (shown.loanAmount !== loanAmount || shown.instAmount !== instAmount) return
    // The clock is read once, so the stage begins at exactly the time of the confirmation.
    const confirmedAt = lender.now()
    if (isUnconfirmed(loan))
      return Object.assign(loan, { stage: 'LOAN_WAIT_FOR_DB_STAGE', stageSince: confirmedAt, confirmedAt })
    // The borrower may not have received the first reply. So a repeated request gets the same one.
    return isConfirmed(loan) ? loan : undefined
  }

  gateway.post(
    '/ovfmobilegateway/api/loanOffer/verify',
    { schema: jsonRequest(borrowerFields) },
    ({ lender, body }) => {
      const loan = findLoan(lender, toIdentity(body), isUnconfirmed)
      // A loan from a branch gets the same reply as no loan at all. The branch route below does
      // tell the two kinds apart.
      return loan?.isOnline ? toVerifiedReply(loan) : successReply({ resultStatus: RESULTS.noMatch })
    },
  )
  gateway.post(
    '/ovfmobilegateway/api/v2/loanOffer/loanOfferConfirmationdetail',
    { schema: jsonRequest({ ...loanAccessFields, customerId: Type.Optional(typedIdNumber) }) },
    ({ lender, body }) => {
      const loan = findAccessibleLoan(lender, body)
      // Once the loan is confirmed, its details are no longer given here and the reply is the one
      // for an expired offer.
      return successReply(loan && isUnconfirmed(loan) ? getLoanToConfirm(loan, toTextLanguage(body.language)) : EXPIRED)
    },
  )
  gateway.post(
    '/ovfmobilegateway/api/v2/loanOffer/confirmLoanOfferConfirmation',
    { schema: jsonRequest({ ...loanAccessFields, ...loanFigures }) },
    ({ lender, body }) => {
      const loan = confirm(lender, findAccessibleLoan(lender, body), body)
      if (!loan) return successReply({ resultStatus: RESULTS.changed })
      // A repeated request gets the time of the first confirmation. `confirm` returns only loans
      // that have `confirmedAt`, so the fallback serves the type alone.
      const acceptDate = formatTime(loan.confirmedAt ?? lender.now())
      return successReply({ resultStatus: RESULTS.good, acceptDate1: acceptDate, acceptDate2: acceptDate })
    },
  )
  gateway.post(
    '/ovfmobilegateway/api/v2/loanOffer/getConfirmationAgreement',
    { schema: downloadRequest({ ...loanAccessFields, netDisburseAmt: Type.Optional(Type.Number()) }) },
    ({ lender, body }, reply) => sendAgreement(reply, findAccessibleLoan(lender, body), toTextLanguage(body.language)),
  )
  /** The app logs which buttons the borrower pressed. */
  gateway.post(
    '/ovfmobilegateway/api/loanOffer/logLoanConfirmAuditTrail',
    {
      schema: jsonRequest({
        ...loanAccessFields,
        referenceNumber: Type.Optional(Type.Never()),
        referenceNo: optionalText,
        action: Type.String({ minLength: 1 }),
      }),
    },
    () => successReply({}),
  )

  // Loans that were granted at a branch
  const findBranchLoan = (lender: Lender, { customerId, dob, tempJwtToken }: NumberProof, loanAccountNo: string) =>
    findLoan(lender, { customerId, dob, loanAccountNo }, loan => lender.provedNumbers.get(tempJwtToken) === loan.mobile)

  gateway.post(
    '/ovfmobilegateway/api/confirmation/verify',
    { schema: jsonRequest(borrowerFields) },
    ({ lender, body }) => {
      const loan = findLoan(lender, toIdentity(body), isUnconfirmed)
      if (!loan) return successReply({ resultStatus: RESULTS.noMatch })
      // An online loan gets a code of its own, so the app can tell it from wrong details.
      return loan.isOnline ? successReply({ resultStatus: RESULTS.isOnline }) : toVerifiedReply(loan)
    },
  )
  gateway.post(
    '/ovfmobilegateway/api/v2/confirmation/detail',
    {
      schema: jsonRequest({
        ...numberProofFields,
        customerId: borrowerFields.customerId,
        dob: borrowerFields.dob,
        referenceNumber: borrowerFields.loanAccountNo,
      }),
    },
    ({ lender, body }) => {
      // In this route the field `referenceNumber` carries the loan account number. Its schema is
      // that of `loanAccountNo`, and it is searched for as such.
      const loan = findBranchLoan(lender, body, body.referenceNumber)
      return successReply(loan && isUnconfirmed(loan) ? getLoanToConfirm(loan, toTextLanguage(body.language)) : EXPIRED)
    },
  )
  gateway.post(
    '/ovfmobilegateway/api/v2/confirmation/confirm',
    { schema: jsonRequest({ ...loanFigures, ...numberProofFields }) },
    ({ lender, body }) => {
      // The loan must pass the check of the proved number again here, because no request relies on
      // an earlier one having found it.
      const loan = confirm(lender, findBranchLoan(lender, body, body.loanAccountNo), body)
      return successReply(
        loan
          ? { resultStatus: RESULTS.good, referenceNumber: loan.referenceNumber }
          : { resultStatus: RESULTS.changed },
      )
    },
  )
  gateway.post(
    '/ovfmobilegateway/api/v2/confirmation/getConfirmationAgreement',
    { schema: downloadRequest({ ...borrowerFields, ...numberProofFields }) },
    ({ lender, body }, reply) =>
      sendAgreement(reply, findBranchLoan(lender, body, body.loanAccountNo), toTextLanguage(body.language)),
  )
}

/**
 * Stands below the routes that use it. That works because their handlers read it only when a
 * request arrives, after the module has loaded.
 */
const EXPIRED = { resultStatus: RESULTS.expired }

/**
 * Picks the three fields that identify a loan, so the device's fields in the body don't reach the
 * search.
 */
const toIdentity = ({
  loanAccountNo,
  customerId,
  dob,
}: {
  loanAccountNo: string
  customerId: string
  dob: string
}) => ({
  loanAccountNo,
  customerId,
  dob,
})

/** Replies with the loan agreement as a PDF, in the text that the app shows for this loan. */
async function sendAgreement(reply: FastifyReply, loan: Application | undefined, language: 'en' | 'tc') {
  // The app expects a file here, so a missing loan is reported by the HTTP status and not by a
  // result code in JSON.
  if (!loan) return reply.code(404).send()
  const { applicationDetail: loanConfirmationDetail } = getLoanToConfirm(loan, language)
  // The same `detail` selects the agreement's text and fills its placeholders. Using two different
  // ones could put figures into a text meant for another kind of loan.
  const detail = modifyLoanConfirmationDetail({ confirmed: true, loanConfirmationDetail })
  const html =
    fillTemplate({ en, tc }[language][getAgreementTextKey('loanAgreement', detail, loan.isOnline)], detail) ?? ''
  const title = language === 'en' ? 'Loan Agreement' : '貸款協議'
  return reply.type('application/pdf').send(await createDocumentPdf(language, title, html))
}
