import { Type } from '@sinclair/typebox'
import type { FastifyReply } from 'fastify'
import { fillTemplate, templateKey } from '@/offer/signing/agreements/agreementText'
import { modifyLoanConfirmationDetail } from '@/offer/signing/loanConfirmationDetail'
import type { Application } from './content/applications'
import { loanToConfirm } from './content/loans'
import { en } from './content/texts/en'
import { tc } from './content/texts/tc'
import { timeOf } from './content/time'
import { mobileNo } from './customers'
import { makePaper } from './drawing/papers'
import { fileCall, good, type Gateway, jsonCall } from './kit'
import type { Lender } from './lender'
import { findLoan, identity, openedLoan, proof, typedCard } from './offers'

const RESULTS = { good: '0', expired: '2', changed: '-2', noMatch: '6101', isOnline: '1102' }

const maybe = Type.Optional(Type.String())
const languageOf = (language: string) => (language === 'en_US' ? 'en' : 'tc')

/** The loan as the borrower read it. It must not have changed since. */
const figures = {
  ...identity,
  borrowerName: Type.String(),
  loanAmount: Type.Number(),
  numberOfInstalment: Type.Number(),
  interestRateInPercentage: Type.Number(),
  instAmount: Type.String(),
  bankAccountForDDA: maybe,
  bankAccountForWidthdrawal: maybe,
}
/** Proves the number to the calls about a branch's loan. */
const numberProof = { tempJwtToken: Type.String(), mobile: mobileNo, countryCode: Type.String() }
type NumberProof = { tempJwtToken: string; customerId: string; dob: string }

const isWaiting = ({ stage }: Application) => stage === 'LOAN_CONFIRMATION_STAGE'
const isTaken = ({ stage, takenAt }: Application): boolean =>
  !!takenAt && (stage === 'LOAN_WAIT_FOR_DB_STAGE' || stage === 'LOAN_COMPLETED_STAGE')

/** The borrower reads a loan once more, hears its agreement and takes it. */
export function confirmationCalls(gateway: Gateway) {
  const verified = ({ mobile }: Application) => good({ resultStatus: RESULTS.good, mobile, countryCode: '852' })
  const confirm = (lender: Lender, loan: Application | undefined, read: { loanAmount: number; instAmount: string }) => {
    if (!loan) return
    const { loanAmount, instAmount } = loanToConfirm(loan, 'en').applicationDetail
    if (read.loanAmount !== loanAmount || read.instAmount !== instAmount) return
    const takenAt = lender.now()
    if (isWaiting(loan)) return Object.assign(loan, { stage: 'LOAN_WAIT_FOR_DB_STAGE', stageSince: takenAt, takenAt })
    // Its borrower may not have heard the answer, and gets the same once more.
    return isTaken(loan) ? loan : undefined
  }

  gateway.post('/ovfmobilegateway/api/loanOffer/verify', { schema: jsonCall(identity) }, ({ lender, body }) => {
    const loan = findLoan(lender, toIdentity(body), isWaiting)
    return loan?.isOnline ? verified(loan) : good({ resultStatus: RESULTS.noMatch })
  })
  gateway.post(
    '/ovfmobilegateway/api/v2/loanOffer/loanOfferConfirmationdetail',
    { schema: jsonCall({ ...proof, customerId: Type.Optional(typedCard) }) },
    ({ lender, body }) => {
      const loan = openedLoan(lender, body)
      return good(loan && isWaiting(loan) ? loanToConfirm(loan, languageOf(body.language)) : EXPIRED)
    },
  )
  gateway.post(
    '/ovfmobilegateway/api/v2/loanOffer/confirmLoanOfferConfirmation',
    { schema: jsonCall({ ...proof, ...figures }) },
    ({ lender, body }) => {
      const loan = confirm(lender, openedLoan(lender, body), body)
      if (!loan) return good({ resultStatus: RESULTS.changed })
      const acceptDate = timeOf(loan.takenAt ?? lender.now())
      return good({ resultStatus: RESULTS.good, acceptDate1: acceptDate, acceptDate2: acceptDate })
    },
  )
  gateway.post(
    '/ovfmobilegateway/api/v2/loanOffer/getConfirmationAgreement',
    { schema: fileCall({ ...proof, netDisburseAmt: Type.Optional(Type.Number()) }) },
    ({ lender, body }, reply) => sendAgreement(reply, openedLoan(lender, body), languageOf(body.language)),
  )
  /** What the borrower pressed on the way. */
  gateway.post(
    '/ovfmobilegateway/api/loanOffer/logLoanConfirmAuditTrail',
    {
      schema: jsonCall({
        ...proof,
        referenceNumber: Type.Optional(Type.Never()),
        referenceNo: maybe,
        action: Type.String({ minLength: 1 }),
      }),
    },
    () => good({}),
  )

  // A loan that was granted at a branch
  const find = (lender: Lender, { customerId, dob, tempJwtToken }: NumberProof, loanAccountNo: string) =>
    findLoan(lender, { customerId, dob, loanAccountNo }, loan => lender.proofs.get(tempJwtToken) === loan.mobile)

  gateway.post('/ovfmobilegateway/api/confirmation/verify', { schema: jsonCall(identity) }, ({ lender, body }) => {
    const loan = findLoan(lender, toIdentity(body), isWaiting)
    if (!loan) return good({ resultStatus: RESULTS.noMatch })
    return loan.isOnline ? good({ resultStatus: RESULTS.isOnline }) : verified(loan)
  })
  gateway.post(
    '/ovfmobilegateway/api/v2/confirmation/detail',
    {
      schema: jsonCall({
        ...numberProof,
        customerId: identity.customerId,
        dob: identity.dob,
        referenceNumber: identity.loanAccountNo,
      }),
    },
    ({ lender, body }) => {
      const loan = find(lender, body, body.referenceNumber)
      return good(loan && isWaiting(loan) ? loanToConfirm(loan, languageOf(body.language)) : EXPIRED)
    },
  )
  gateway.post(
    '/ovfmobilegateway/api/v2/confirmation/confirm',
    { schema: jsonCall({ ...figures, ...numberProof }) },
    ({ lender, body }) => {
      const loan = confirm(lender, find(lender, body, body.loanAccountNo), body)
      return good(
        loan
          ? { resultStatus: RESULTS.good, referenceNumber: loan.referenceNumber }
          : { resultStatus: RESULTS.changed },
      )
    },
  )
  gateway.post(
    '/ovfmobilegateway/api/v2/confirmation/getConfirmationAgreement',
    { schema: fileCall({ ...identity, ...numberProof }) },
    ({ lender, body }, reply) =>
      sendAgreement(reply, find(lender, body, body.loanAccountNo), languageOf(body.language)),
  )
}

const EXPIRED = { resultStatus: RESULTS.expired }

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

/** The text that the app shows for this loan. */
async function sendAgreement(reply: FastifyReply, loan: Application | undefined, language: 'en' | 'tc') {
  if (!loan) return reply.code(404).send()
  const { applicationDetail: loanConfirmationDetail } = loanToConfirm(loan, language)
  const detail = modifyLoanConfirmationDetail({ confirmed: true, loanConfirmationDetail })
  const html = fillTemplate({ en, tc }[language][templateKey('loanAgreement', detail, loan.isOnline)], detail) ?? ''
  const title = language === 'en' ? 'Loan Agreement' : '貸款協議'
  return reply.type('application/pdf').send(await makePaper(language, title, html))
}
