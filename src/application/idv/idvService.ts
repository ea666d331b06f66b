import { toAnswer, type Answer } from '@/core/gateway/answers'
import { DeviceInfoService } from '@/core/gateway/deviceInfoService'
import { HttpService, type GatewayReply } from '@/core/gateway/httpService'
import { toArrayBuffer, type UploadDocumentModel } from '@/core/helpers/uploadDocuments'
import { anything, either, fits, oneOf, optional, record, text, nonBlankText, type Shape } from '@/core/shapes'
import { API_PATHS } from '@/core/tables/paths'
import { STATUS_ERRORS, IdvConstants, LoanApplicationConstants } from '@/core/tables/resultCodes'
import { TU_IDV_HTTP_TIMEOUT, UPLOAD_IMAGE_HTTP_TIMEOUT } from '@/core/tables/timeouts'
import type { RecognisedCard, RetakeRequest } from './types'

const { applyRetakeIdv, authenticateRetakeIdvRequest, exchangeRetakeIdvToken, idv } = API_PATHS.mobile

const cardAnswerShape = record({ ecoTrxId: nonBlankText, authAccessToken: optional(text), ocrToken: optional(text) })

const recognisedCardShape = record<RecognisedCard>({
  surname: optional(text),
  givenname: optional(text),
  chineseSurname: optional(text),
  chineseGivenname: optional(text),
  customerId: optional(text),
  gender: optional(text),
  dob: optional(text),
  ecoTrxId: optional(text),
  resultStatus: optional(text),
})

/** Checks and returns only the first entry of a list. */
const firstItemOf =
  <Item>(shape: Shape<Item>): Shape<Item> =>
  value =>
    shape(Array.isArray(value) ? value[0] : undefined)

const resultsShape = record({
  daResult: optional(firstItemOf(text)),
  msResult: optional(firstItemOf(text)),
  ocrResult: optional(recognisedCardShape),
})

const isOk = oneOf(LoanApplicationConstants.RESULT_STATUS_OK)
const permissionShape = record({ resultStatus: isOk, lastIdvMethod: optional(text) })
const tokenShape = record({ resultStatus: isOk, tempJwtToken: nonBlankText, lastIdvMethod: optional(text) })
const retakeAnswerShape = record({ resultStatus: isOk, idvSessionId: optional(text) })

/**
 * Matches the answer when the session of the identity check has expired. The lender puts this error either beside the
 * data or into it.
 */
const expiredSession = record({ error: record({ data: record({ resultStatus: oneOf(IdvConstants.INVALID_TOKEN) }) }) })
const EXPIRED = { status: { status: 401, error: STATUS_ERRORS.INVALID_TOKEN }, data: null }

/** Replaces that answer by the usual one for an expired session. All others stay as they are. */
async function replaceExpiredAnswer(response: Promise<GatewayReply>): Promise<GatewayReply> {
  const reply = await response
  const isExpired = fits(either(expiredSession, record({ data: expiredSession })), reply.data)
  return isExpired ? { ...reply, data: EXPIRED } : reply
}

/**
 * Uploads pictures for the identity check. `request` has one entry for each of the `documents`, with details about it.
 */
const uploadPictures = (path: string, request: object[], documents: UploadDocumentModel[]) =>
  replaceExpiredAnswer(
    HttpService().uploadFormDataArrayFromJson(
      path,
      { json: { request }, blob: { doc: toArrayBuffer(documents) ?? [] } },
      { timeoutInMs: TU_IDV_HTTP_TIMEOUT },
    ),
  )

/** Converts the answer to a selfie. Its result status is only there if the selfie is refused, even if it is "0". */
async function toSelfieAnswer<Data extends { resultStatus?: string }>(
  response: Promise<GatewayReply>,
  shape: Shape<Data>,
): Promise<Answer<Data>> {
  const answer = await toAnswer(response, shape, 'status')
  const code = answer.outcome === 'good' && answer.data.resultStatus
  return code ? { outcome: 'refused', code, isShown: false } : answer
}

async function sendRetake({ retakeIdvApplicationRequest, ...body }: RetakeRequest) {
  const device = await DeviceInfoService().getApplicationDevice()
  const request = { ...body, retakeIdvApplicationRequest: { ...retakeIdvApplicationRequest, ...device } }
  const options = { timeoutInMs: UPLOAD_IMAGE_HTTP_TIMEOUT, commits: true }
  return HttpService().uploadFormDataFromJson(applyRetakeIdv, { json: { request } }, options)
}

type ReferenceAndToken = { referenceNo: string; token: string }

/** Sends the requests of the identity check. */
export const IdvService = {
  submitIdDocument: (request: object[], documents: UploadDocumentModel[]) =>
    toAnswer(uploadPictures(idv.submitIDDocument, request, documents), cardAnswerShape, 'status'),
  submitSelfieDocument: (request: object[], documents: UploadDocumentModel[]) =>
    toSelfieAnswer(uploadPictures(idv.submitSelfieDocument, request, documents), recognisedCardShape),
  /** Uploads a selfie that the phone's liveness check has refused. */
  submitSelfieDocumentWithFailedReason: (
    request: object[],
    documents: UploadDocumentModel[],
    errorCode?: string | number,
  ) =>
    toSelfieAnswer(
      uploadPictures(
        idv.submitSelfieDocumentWithFailedReason,
        request.map(item => ({ ...item, errorCode })),
        documents,
      ),
      record({ resultStatus: optional(text), ocrResult: optional(recognisedCardShape) }),
    ),
  checkIdvResult: (request: {
    /** Requests only the result for the identity card. */
    service?: 'DA'
    ecoTrxId: string
    /** How often the applicant has photographed the identity card, without failed uploads. */
    daCount: number
    /** How many selfies were uploaded, without those that the liveness check has refused. */
    msCount: number
    ocrToken?: string | null
  }) =>
    toAnswer(
      replaceExpiredAnswer(HttpService().post(idv.checkIdvResult, request, { timeoutInMs: TU_IDV_HTTP_TIMEOUT })),
      resultsShape,
      'status',
    ),
  /** Asks the lender whether it can check identities at the moment. If so, the data is truthy. */
  healthCheck: () => toAnswer(HttpService().post(idv.healthCheck), anything, 'data'),

  /** Checks the token of a link that opens the identity check of a submitted application again. */
  authenticateRetakeIdv: (link: ReferenceAndToken) =>
    toAnswer(HttpService().post(authenticateRetakeIdvRequest, link, { silent: true }), permissionShape, 'data'),
  /**
   * Requests the token for repeating the identity check. `application.token` is the nonce of the submitted application.
   */
  exchangeRetakeIdvToken: (application: ReferenceAndToken) =>
    toAnswer(HttpService().post(exchangeRetakeIdvToken, application), tokenShape, 'data'),
  /** Submits the repeated identity check of a submitted application. */
  applyRetakeIdvLoanApplication: (application: RetakeRequest) =>
    toAnswer(replaceExpiredAnswer(sendRetake(application)), retakeAnswerShape, 'data'),
}

/** Asks the lender whether it can check identities at the moment. Resolves to false if the request fails. */
export async function isIdvHealthy() {
  const answer = await IdvService.healthCheck()
  return answer.outcome === 'good' && !!answer.data
}
