import { Type } from '@sinclair/typebox'
import { Application, newApplication } from './content/applications'
import { exactly, good, type Gateway, jsonCall } from './kit'
import type { Lender } from './lender'

/** What comes of an application that lies at the lender's for a while. All other stages wait for the customer. */
const NEXT: Partial<Record<Application['stage'], Application['stage']>> = {
  LOAN_PROCESSING_STAGE: 'LOAN_OFFER_STAGE',
  LOAN_WAIT_FOR_DB_STAGE: 'LOAN_COMPLETED_STAGE',
}
const A_WHILE = 60_000

/** An application as it stands by now: an officer may have looked at it. */
export function findApplication({ applications, now }: Lender, referenceNumber: string) {
  const application = applications.get(referenceNumber)
  const next = application && NEXT[application.stage]
  if (next && now() >= application.stageSince + A_WHILE) {
    Object.assign(application, { stage: next, stageSince: application.stageSince + A_WHILE })
  }
  return application
}

/** Loan applications after they have been sent in. */
export function applicationCalls(gateway: Gateway) {
  gateway.post(
    '/ovfmobilegateway/api/application/authenticateRetakeIdvRequest',
    { schema: jsonCall({ referenceNo: Type.String(), token: Type.String() }) },
    ({ lender, body: { referenceNo, token } }) => {
      const application = findApplication(lender, referenceNo)
      if (!application) return good({ resultStatus: '1' })
      const isOpen = application.stage === 'RETAKE_IDV_STAGE' && application.retakeToken === token
      return good(isOpen ? { resultStatus: '0', lastIdvMethod: application.lastIdvMethod } : { resultStatus: '2' })
    },
  )

  gateway.post(
    '/ovfmobilegateway/api/application/getAvailablePromoCode',
    { schema: jsonCall({}) },
    ({ lender: { settings } }) => good({ resultStatus: settings.promotionsOffered }),
  )

  /** Makes an application, or moves one to where a test needs it. */
  gateway.patch(
    '/test/applications/:referenceNumber',
    {
      schema: {
        params: exactly({ referenceNumber: Application.properties.referenceNumber }),
        body: Type.Partial(Application, { additionalProperties: false }),
      },
    },
    ({ lender, params: { referenceNumber }, body }) => {
      const application = {
        ...(findApplication(lender, referenceNumber) ?? newApplication(referenceNumber)),
        stageSince: lender.now(),
        ...body,
        referenceNumber,
      }
      lender.applications.set(referenceNumber, application)
      return application
    },
  )
}
