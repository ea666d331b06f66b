import { toAnswer } from '@/core/gateway/answers'
import { HttpService } from '@/core/gateway/httpService'
import { toArrayBuffer, type UploadDocumentModel } from '@/core/helpers/uploadDocuments'
import { optional, parseOrUndefined, record, text } from '@/core/shapes'
import { UPLOAD_IMAGE_HTTP_TIMEOUT } from '@/core/tables/timeouts'

/**
 * A change that the customer requests, with documents as proof. The lender's staff check it later. `successCallback` is
 * called once the lender has received the request.
 */
export type ChangeRequest<Detail> = { detail: Detail; documents: UploadDocumentModel[]; successCallback?: () => void }

/** The lender's number for a request. Some answers have none. */
export type RequestReference = { referenceNumber?: string | null }

/** Accepts any data. The lender has the request even if it sends no reference number. */
const reference = (given: unknown) =>
  parseOrUndefined(record<RequestReference>({ referenceNumber: optional(text) }), given) ?? {}

/**
 * Uploads a request with its documents in one multipart call. Each field of `json` is sent as a part of its own.
 * `token` is the customer's access token.
 * Resolves to the lender's answer, whose data may contain the request's reference number. Never rejects.
 * Call it through `commit`, which tells the customer if the lender may have the request although no clear answer came.
 */
export const sendWithDocuments = (
  path: string,
  json: Record<string, object>,
  documents: UploadDocumentModel[],
  token: string,
) => {
  const doc = toArrayBuffer(documents) ?? []
  const options = { timeoutInMs: UPLOAD_IMAGE_HTTP_TIMEOUT, commits: true }
  return toAnswer(HttpService().uploadFormDataFromJson(path, { blob: { doc }, json }, options, token), reference)
}
