/*
 * Moves loan applications through their stages and answers requests about repeated identity checks
 * and promotion codes. Applications are kept in `lender.applications` by reference number. No
 * timer runs: `findApplication` makes a move that is due when an application is looked up, so
 * handlers must read applications through it and not straight from the map. For an identity check,
 * the app has its token confirmed or exchanges a nonce for one, then sends that token with the new
 * details, which puts the application back into processing.
 */
import { Type } from '@sinclair/typebox'
import { randomUUID } from 'node:crypto'
import { Application, newApplication, PROMOTIONS } from './content/applications'
import { getInstalment } from './content/loans'
import { customerId } from './customers'
import {
  getOwnEntry,
  strictObject,
  expiredTokenReply,
  successReply,
  type Gateway,
  jsonRequest,
  jsonPart,
  multipartRequest,
} from './apiFormat'
import type { Lender } from './lender'

/**
 * Stages that end by themselves after `REVIEW_MS`, and the stage that follows. All others stay until a request changes
 * them.
 */
const NEXT_STAGE: Partial<Record<Application['stage'], Application['stage']>> = {
  LOAN_PROCESSING_STAGE: 'LOAN_OFFER_STAGE',
  LOAN_WAIT_FOR_DB_STAGE: 'LOAN_COMPLETED_STAGE',
}
/**
 * In milliseconds, like `lender.now()` and `stageSince`, with which it is compared.
 */
const REVIEW_MS = 60_000

const text = Type.String()
/**
 * The field may be absent, null or a string.
 */
const nullableText = Type.Optional(Type.Union([text, Type.Null()]))

/**
 * Returns the application or branch loan with this reference number, or undefined. If it has been waiting for the
 * lender for a minute, it is first moved to its next stage.
 */
export function findApplication({ applications, now }: Lender, referenceNumber: string) {
  const application = applications.get(referenceNumber)
  // `next` is undefined for an unknown application and also for a stage that doesn't end by
  // itself, so the condition below covers both.
  const next = application && NEXT_STAGE[application.stage]
  // The limit is inclusive: a stage that began at 1,000 ends at 61,000, not a millisecond later.
  if (next && now() >= application.stageSince + REVIEW_MS) {
    // The new stage begins when the old one ended, not at the time of this lookup. If a stage
    // began at 1,000 and the lookup comes at 200,000, `stageSince` becomes 61,000. The object in
    // the map is changed in place, so later lookups see the move. One step per call is enough,
    // because neither of the following stages has a successor in `NEXT_STAGE`.
    Object.assign(application, { stage: next, stageSince: application.stageSince + REVIEW_MS })
  }
  return application
}

/**
 * Adds the routes for repeated identity checks and for promotion codes. Also adds `/test/applications`, with which
 * tests create and change applications.
 */
export function addApplicationRoutes(gateway: Gateway) {
  // Result '1' means that the reference number is unknown. '2' means that the application exists
  // but isn't waiting for an identity check, or that the token is a different one.
  gateway.post(
    '/ovfmobilegateway/api/application/authenticateRetakeIdvRequest',
    { schema: jsonRequest({ referenceNo: text, token: text }) },
    ({ lender, body: { referenceNo, token } }) => {
      const application = findApplication(lender, referenceNo)
      if (!application) return successReply({ resultStatus: '1' })
      const isOpen = application.stage === 'RETAKE_IDV_STAGE' && application.retakeToken === token
      return successReply(
        isOpen ? { resultStatus: '0', lastIdvMethod: application.lastIdvMethod } : { resultStatus: '2' },
      )
    },
  )

  /**
   * The home screen knows only the nonce of the last submission. It gets the token that a link in a message would have.
   */
  gateway.post(
    '/ovfmobilegateway/api/application/exchangeRetakeIdvToken',
    { schema: jsonRequest({ referenceNo: text, token: text }) },
    ({ lender, body: { referenceNo, token } }) => {
      const application = findApplication(lender, referenceNo)
      // For an unknown application the optional chaining gives undefined, which differs from the
      // stage. So it gets the same '2' as a wrong nonce or a wrong stage.
      if (application?.stage !== 'RETAKE_IDV_STAGE' || application.nonce !== token)
        return successReply({ resultStatus: '2' })
      // This is the value that the other two identity check routes compare with their `token`.
      const { retakeToken: tempJwtToken, lastIdvMethod } = application
      return successReply({ resultStatus: '0', tempJwtToken, lastIdvMethod })
    },
  )

  gateway.post(
    '/ovfmobilegateway/api/application/applyRetakeIdv',
    {
      schema: multipartRequest({
        request: jsonPart({
          referenceNo: text,
          token: text,
          ecoAuthToken: text,
          ecoTrxId: nullableText,
          iamSmartInstalled: Type.Boolean(),
          idvSessionId: nullableText,
          iamSmartTrxId: nullableText,
          retakeIdvApplicationRequest: strictObject({
            surname: Type.Optional(text),
            givenname: Type.Optional(text),
            chineseSurname: Type.Optional(text),
            chineseGivenname: Type.Optional(text),
            customerId,
            dob: Type.Optional(text),
            gender: Type.Optional(text),
            hkpr: Type.Union([Type.Literal('yes'), Type.Literal('no')]),
            deviceModel: text,
            deviceId: text,
            deviceBrand: text,
            osVersion: text,
          }),
        }),
      }),
    },
    ({ lender, body: { request } }) => {
      const application = findApplication(lender, request.referenceNo)
      // TypeScript carries this check over to `application`, so the lines after the refusal can
      // use it without another test for undefined. This works only while both are constants.
      const isOpen = application?.stage === 'RETAKE_IDV_STAGE' && application.retakeToken === request.token
      if (!isOpen) return expiredTokenReply
      // A different customer ID leaves stage and token as they are, so the customer can try again
      // with the same token.
      if (application.customerId !== request.retakeIdvApplicationRequest.customerId)
        return successReply({ resultStatus: '1' })
      // Leaving `RETAKE_IDV_STAGE` also ends the use of the token: a second request with it gets
      // `expiredTokenReply`. `stageSince` must be set together with the stage. With the old time,
      // the next lookup could end the processing at once.
      Object.assign(application, { stage: 'LOAN_PROCESSING_STAGE', stageSince: lender.now() })
      // `||` also replaces an empty session ID with a new one, which `??` would keep.
      return successReply({ resultStatus: '0', idvSessionId: request.idvSessionId || randomUUID() })
    },
  )

  gateway.post(
    '/ovfmobilegateway/api/application/getAvailablePromoCode',
    { schema: jsonRequest({}) },
    ({ lender: { settings } }) => successReply({ resultStatus: settings.promotionsOffered }),
  )
  gateway.post(
    '/ovfmobilegateway/api/application/verifyPromoCode',
    { schema: jsonRequest({ promoCode: text }) },
    ({ lender: { settings }, body: { promoCode } }) => {
      // While promotions are switched off, even a code listed in `PROMOTIONS` is invalid. Codes
      // must match their key exactly, including upper and lower case.
      const campaign = settings.promotionsOffered && getOwnEntry(PROMOTIONS, promoCode)
      return successReply(campaign ? { resultStatus: 'valid', ...campaign } : { resultStatus: 'invalid' })
    },
  )

  /** For tests: creates an application or changes it. */
  gateway.patch(
    '/test/applications/:referenceNumber',
    {
      schema: {
        params: strictObject({ referenceNumber: Application.properties.referenceNumber }),
        body: Type.Partial(Application, { additionalProperties: false }),
      },
    },
    ({ lender, params: { referenceNumber }, body }) => {
      // The lookup first makes a move that is due, so the change starts from the current stage.
      const known = findApplication(lender, referenceNumber) ?? newApplication(referenceNumber)
      // Old and new values are merged before the instalment is calculated. A request that changes
      // only `loanAmount` is thus calculated with the known `installmentTerm`.
      const { loanAmount, installmentTerm } = { ...known, ...body }
      // The order decides which value wins. The time and the calculated instalment replace the
      // known ones, but values in the body replace both, so a test can set them itself. The
      // reference number comes last, so the one in the path wins over one in the body. Even an
      // empty body restarts the time of the stage.
      const application = {
        ...known,
        stageSince: lender.now(),
        installmentAmount: getInstalment(loanAmount, installmentTerm),
        ...body,
        referenceNumber,
      }
      lender.applications.set(referenceNumber, application)
      return application
    },
  )
}
