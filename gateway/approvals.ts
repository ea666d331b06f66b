import { Type } from '@sinclair/typebox'
import { randomInt, randomUUID } from 'node:crypto'
import { APPROVALS } from './content/approvals'
import { getMonthlyRate } from './content/loans'
import { formatDay } from './content/time'
import { customerId, mobileNo } from './customers'
import { getOwnEntry, successReply, type Gateway, jsonRequest } from './apiFormat'
import type { Lender } from './lender'

const RESULTS = {
  good: '0',
  taken: '5101',
  expired: '5102',
  unknown: '5103',
  confirmed: '5201',
  wrongAmount: '5206',
}

const referenceNumber = Type.String({ pattern: String.raw`^\d{11}$` })
const optionalNumber = Type.Optional(Type.Union([Type.Number(), Type.Null()]))

/** Returns whether a loan was already accepted with this approval letter. Each letter is good for one loan. */
const isAccepted = ({ approvals }: Lender, letter: string) =>
  [...approvals.values()].some(opened => opened.letter === letter && opened.loan)

/**
 * Adds the routes with which a customer opens and accepts a prioritised approval: a loan that the lender approved
 * without an application.
 */
export function addApprovalRoutes(gateway: Gateway) {
  gateway.post(
    '/ovfmobilegateway/api/preapproval/verify',
    { schema: jsonRequest({ preApprovalReferenceNumber: referenceNumber, customerId }) },
    ({ lender, body }) => {
      const approval = getOwnEntry(APPROVALS, body.preApprovalReferenceNumber)
      if (approval?.customerId !== body.customerId) return successReply({ resultStatus: RESULTS.unknown })
      if (approval.isExpired) return successReply({ resultStatus: RESULTS.expired })
      if (isAccepted(lender, body.preApprovalReferenceNumber)) return successReply({ resultStatus: RESULTS.taken })
      const { isExpired: _, customerId: __, ...offer } = approval
      const tempJwtToken = randomUUID()
      lender.approvals.set(tempJwtToken, { letter: body.preApprovalReferenceNumber })
      return successReply({
        resultStatus: RESULTS.good,
        ...offer,
        branchAddress: body.language === 'en_US' ? 'Shop 3, 12 Willow Lane, Wan Chai' : '灣仔柳巷 12 號地下 3 號舖',
        expiryDate: formatDay(lender.now() + 30 * 86_400_000),
        offerInterestRate: getMonthlyRate(offer.preApprovalAmount ?? 0),
        tempJwtToken,
      })
    },
  )

  gateway.post(
    '/ovfmobilegateway/api/preapproval/accept',
    {
      schema: jsonRequest({
        type: Type.String(),
        preApprovalReferenceNumber: referenceNumber,
        customerId,
        preApprovalAmount: optionalNumber,
        preApprovalNumberOfInstalment: Type.Optional(Type.Union([Type.Number(), Type.String(), Type.Null()])),
        contactNumber: mobileNo,
        email: Type.String(),
        tempJwtToken: Type.String(),
        custName: Type.Optional(Type.String()),
        /** The app sends this only if the customer declines the credit line that comes with the loan. */
        acceptRevolvingLoan: Type.Optional(Type.Literal(false)),
      }),
    },
    ({ lender, body }) => {
      const letter = body.preApprovalReferenceNumber
      const approval = getOwnEntry(APPROVALS, letter)
      const opened = lender.approvals.get(body.tempJwtToken)
      if (!approval || opened?.letter !== letter) return successReply({ resultStatus: RESULTS.confirmed })
      // The customer may not have received the first reply. So a repeated request gets the same one.
      if (opened.loan) return successReply({ resultStatus: RESULTS.good, referenceNumber: opened.loan })
      if (isAccepted(lender, letter)) return successReply({ resultStatus: RESULTS.confirmed })
      if ((body.preApprovalAmount ?? 0) > (approval.preApprovalAmount ?? 0)) {
        return successReply({ resultStatus: RESULTS.wrongAmount })
      }
      opened.loan = `PA${randomInt(1e8, 1e9)}`
      return successReply({ resultStatus: RESULTS.good, referenceNumber: opened.loan })
    },
  )

  /** The app reports that the customer has started or finished. */
  gateway.post(
    '/ovfmobilegateway/api/preapproval/checkFormStatus',
    {
      schema: jsonRequest({
        preApprovalReferenceNumber: Type.String(),
        submitTime: Type.String({ pattern: String.raw`^\d{4}-\d\d-\d\d$` }),
        formStatus: Type.Union([Type.Literal('start'), Type.Literal('finish')]),
      }),
    },
    () => successReply({}),
  )
}
