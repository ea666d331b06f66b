import { Type, type TProperties } from '@sinclair/typebox'
import { randomUUID } from 'node:crypto'
import { successReply, type Gateway, jsonRequest, jsonPart, multipartRequest } from './apiFormat'
import { files } from './uploads'

/** The state of an applicant's identity check. The app repeats the tokens in later requests. */
export type IdentityCheck = { authAccessToken: string; ocrToken: string; card: Verdict; face?: Verdict }
type Verdict = 'pass' | 'fail'

/** What the gateway reads from every accepted identity card, whatever the picture shows. */
const SCANNED_CARD = {
  surname: 'CHAN',
  givenname: 'TAI MAN',
  chineseSurname: '陳',
  chineseGivenname: '大文',
  customerId: 'Y123456-9',
  dob: '1990-02-01',
  gender: 'M',
  hkpr: true,
}
const NOTHING_READ = { resultStatus: '-1' }

/** Reply if the identity check is unknown, or its token is wrong. */
const EXPIRED = { status: { status: 400, error: 'INVALID_TOKEN' }, data: null, error: { data: { resultStatus: '1' } } }

const text = Type.String({ minLength: 1 })

/**
 * Returns the schema of a request with pictures. `request` has one record for each file in `doc`, in the same order.
 */
const picturesRequest = <Fields extends TProperties>(fields: Fields) =>
  multipartRequest({
    doc: files,
    request: Type.Array(jsonPart({ fileName: text, type: text, sdkVersion: text, ...fields }), { minItems: 1 }),
  })

/**
 * Adds the routes of the identity check, to which the app sends pictures of the identity card and the face. The
 * pictures aren't examined: the settings `cardVerdict` and `faceVerdict` decide the results. But if the app reports
 * that the phone couldn't recognise the face, the face always fails.
 */
export function addIdentityRoutes(gateway: Gateway) {
  gateway.post('/ovfmobilegateway/api/idv/healthCheck', { schema: jsonRequest({}) }, ({ lender }) =>
    successReply(lender.settings.identityChecksAvailable),
  )

  gateway.post(
    '/ovfmobilegateway/api/idv/submitIDDocument',
    {
      schema: picturesRequest({
        hkidVersion: Type.Literal('2018'),
        custom: Type.Optional(Type.Unknown()),
        ecoTrxId: Type.Optional(text),
        ocrToken: Type.Optional(text),
      }),
    },
    ({ lender: { identityChecks, settings }, body: { request } }) => {
      const ecoTrxId = request[0]!.ecoTrxId ?? randomUUID()
      const check = { authAccessToken: randomUUID(), ocrToken: randomUUID(), card: settings.cardVerdict }
      identityChecks.set(ecoTrxId, check)
      return successReply({ ecoTrxId, authAccessToken: check.authAccessToken, ocrToken: check.ocrToken })
    },
  )

  const selfie = { ecoTrxId: text, ecoAuthToken: text }
  gateway.post(
    '/ovfmobilegateway/api/idv/submitSelfieDocument',
    { schema: picturesRequest(selfie) },
    ({ lender: { identityChecks, settings }, body: { request } }) => {
      const { ecoTrxId, ecoAuthToken } = request[0]!
      const check = identityChecks.get(ecoTrxId)
      if (!check || check.authAccessToken !== ecoAuthToken) return EXPIRED
      check.face = settings.faceVerdict
      return successReply({ ...SCANNED_CARD, ecoTrxId })
    },
  )

  /** The phone itself couldn't recognise the face. */
  gateway.post(
    '/ovfmobilegateway/api/idv/submitSelfieDocumentWithFailedReason',
    { schema: picturesRequest({ ...selfie, errorCode: Type.Union([text, Type.Integer()]) }) },
    ({ lender: { identityChecks }, body: { request } }) => {
      const { ecoTrxId, ecoAuthToken } = request[0]!
      const check = identityChecks.get(ecoTrxId)
      if (!check || check.authAccessToken !== ecoAuthToken) return EXPIRED
      check.face = 'fail'
      return successReply({ ocrResult: { ...SCANNED_CARD, ecoTrxId } })
    },
  )

  gateway.post(
    '/ovfmobilegateway/api/idv/checkIdvResult',
    {
      schema: jsonRequest({
        /** Requests only the result of the identity card. */
        service: Type.Optional(Type.Literal('DA')),
        ecoTrxId: text,
        /** How often the pictures of the identity card (`daCount`) and of the face (`msCount`) were sent. */
        daCount: Type.Integer(),
        msCount: Type.Integer(),
        ocrToken: Type.Optional(Type.Union([text, Type.Null()])),
      }),
    },
    ({ lender: { identityChecks }, body: { ecoTrxId, service } }) => {
      const check = identityChecks.get(ecoTrxId)
      if (!check) return { status: EXPIRED.status, data: { error: EXPIRED.error } }
      const ocrResult = check.card === 'pass' ? { ...SCANNED_CARD, ecoTrxId } : NOTHING_READ
      return successReply({ daResult: [check.card], msResult: service || !check.face ? [] : [check.face], ocrResult })
    },
  )
}
