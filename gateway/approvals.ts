import { Type } from '@sinclair/typebox'
import { randomInt, randomUUID } from 'node:crypto'
import { APPROVALS } from './content/approvals'
import { rateFor } from './content/loans'
import { customerId, mobileNo } from './customers'
import { entryOf, good, type Gateway, jsonCall } from './kit'

const RESULTS = { good: '0', unknown: '5103', expired: '5102', confirmed: '5201', wrongAmount: '5206' }

const referenceNumber = Type.String({ pattern: String.raw`^\d{11}$` })
const maybe = Type.Optional(Type.Union([Type.Number(), Type.Null()]))

/** A customer takes up what was approved before anybody asked. */
export function approvalCalls(gateway: Gateway) {
  gateway.post(
    '/ovfmobilegateway/api/preapproval/verify',
    { schema: jsonCall({ preApprovalReferenceNumber: referenceNumber, customerId }) },
    ({ lender, body }) => {
      const approval = entryOf(APPROVALS, body.preApprovalReferenceNumber)
      if (approval?.customerId !== body.customerId) return good({ resultStatus: RESULTS.unknown })
      if (approval.isExpired) return good({ resultStatus: RESULTS.expired })
      const { isExpired: _, customerId: __, ...offer } = approval
      const tempJwtToken = randomUUID()
      lender.approvals.set(tempJwtToken, body.preApprovalReferenceNumber)
      return good({
        resultStatus: RESULTS.good,
        ...offer,
        branchAddress: body.language === 'en_US' ? 'Shop 3, 12 Willow Lane, Wan Chai' : '灣仔柳巷 12 號地下 3 號舖',
        expiryDate: new Date(lender.now() + 30 * 86_400_000).toISOString().slice(0, 10),
        offerInterestRate: rateFor(offer.preApprovalAmount ?? 0),
        tempJwtToken,
      })
    },
  )

  gateway.post(
    '/ovfmobilegateway/api/preapproval/accept',
    {
      schema: jsonCall({
        type: Type.String(),
        preApprovalReferenceNumber: referenceNumber,
        customerId,
        preApprovalAmount: maybe,
        preApprovalNumberOfInstalment: Type.Optional(Type.Union([Type.Number(), Type.String(), Type.Null()])),
        contactNumber: mobileNo,
        email: Type.String(),
        tempJwtToken: Type.String(),
        custName: Type.Optional(Type.String()),
      }),
    },
    ({ lender, body }) => {
      const approval = entryOf(APPROVALS, body.preApprovalReferenceNumber)
      // The proof opens one loan, once.
      const isOpen = lender.approvals.get(body.tempJwtToken) === body.preApprovalReferenceNumber
      if (!approval || !isOpen) return good({ resultStatus: RESULTS.confirmed })
      if ((body.preApprovalAmount ?? 0) > (approval.preApprovalAmount ?? 0)) {
        return good({ resultStatus: RESULTS.wrongAmount })
      }
      lender.approvals.delete(body.tempJwtToken)
      return good({ resultStatus: RESULTS.good, referenceNumber: `PA${randomInt(1e8, 1e9)}` })
    },
  )

  /** How far the customer has come. */
  gateway.post(
    '/ovfmobilegateway/api/preapproval/checkFormStatus',
    {
      schema: jsonCall({
        preApprovalReferenceNumber: Type.String(),
        submitTime: Type.String({ pattern: String.raw`^\d{4}-\d\d-\d\d$` }),
        formStatus: Type.Union([Type.Literal('start'), Type.Literal('finish')]),
      }),
    },
    () => good({}),
  )
}
