import { Type } from '@sinclair/typebox'
import { Application, newApplication } from './content/applications'
import { exactly, good, type Gateway, jsonCall } from './kit'

/** Loan applications after they have been sent in. */
export function applicationCalls(gateway: Gateway) {
  const { applications } = gateway.lender

  gateway.post(
    '/ovfmobilegateway/api/application/authenticateRetakeIdvRequest',
    { schema: jsonCall({ referenceNo: Type.String(), token: Type.String() }) },
    ({ body: { referenceNo, token } }) => {
      const application = applications.get(referenceNo)
      if (!application) return good({ resultStatus: '1' })
      const isOpen = application.stage === 'RETAKE_IDV_STAGE' && application.retakeToken === token
      return good(isOpen ? { resultStatus: '0', lastIdvMethod: application.lastIdvMethod } : { resultStatus: '2' })
    },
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
    ({ params: { referenceNumber }, body }) => {
      const application = {
        ...(applications.get(referenceNumber) ?? newApplication(referenceNumber)),
        ...body,
        referenceNumber,
      }
      applications.set(referenceNumber, application)
      return application
    },
  )
}
