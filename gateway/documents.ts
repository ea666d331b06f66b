import { Type } from '@sinclair/typebox'
import { newDocumentRequest, DocumentRequest } from './content/documentRequests'
import {
  codedReply,
  strictObject,
  multipartRequestWithDevice,
  successReply,
  type Gateway,
  jsonRequest,
  refusalReply,
} from './apiFormat'
import { files, isEncryptedPdf, PROTECTED_FILE_ERROR } from './uploads'

/** Reply codes of the requests that a document link leads to. */
const CODES = { success: 0, notProved: 1003, expiredLink: 1005, protectedFile: 5000 }

const text = Type.Optional(Type.String({ minLength: 1 }))

/**
 * Adds the routes to upload supporting documents: after an application, from the app's menu, or through a link in a
 * message. Also adds `/test/submissions`, with which tests request documents from a customer.
 */
export function addDocumentRoutes(gateway: Gateway) {
  gateway.post(
    '/ovfmobilegateway/api/common/submitDocument',
    {
      schema: multipartRequestWithDevice({
        referenceNumber: text,
        idvDocSubmission: Type.Optional(Type.Literal('true')),
        branchId: text,
        customerName: text,
        customerId: text,
        mobile: text,
        bestContactTime: text,
        /** Without files the app sends one empty text. */
        doc: Type.Optional(Type.Union([Type.Literal(''), files])),
      }),
    },
    ({ body: { doc } }) => {
      if (!doc) return refusalReply(400, 'NO_DOCUMENT')
      return doc.some(isEncryptedPdf) ? refusalReply(400, PROTECTED_FILE_ERROR) : successReply({ resultStatus: '0' })
    },
  )

  gateway.post(
    '/ovfmobilegateway/api/document/verifyLink',
    { schema: jsonRequest({ submissionNo: Type.String() }) },
    ({ lender, body: { submissionNo } }) => {
      const submission = lender.submissions.get(submissionNo)
      if (!submission) return codedReply(CODES.notProved)
      const { isExpired, ...data } = submission
      return isExpired ? codedReply(CODES.expiredLink) : codedReply(CODES.success, data)
    },
  )

  gateway.post(
    '/ovfmobilegateway/api/document/submit',
    { schema: multipartRequestWithDevice({ jwtToken: Type.String(), submissionNo: Type.String(), doc: files }) },
    ({ lender: { provedNumbers, submissions }, body: { jwtToken, submissionNo, doc } }) => {
      const submission = submissions.get(submissionNo)
      const mobile = provedNumbers.get(jwtToken)
      if (!mobile || !submission?.mobile.endsWith(mobile)) return codedReply(CODES.notProved)
      if (submission.isExpired) return codedReply(CODES.expiredLink)
      return codedReply(doc.some(isEncryptedPdf) ? CODES.protectedFile : CODES.success)
    },
  )

  /** For tests: creates or changes a request for documents, as the lender's staff do. */
  gateway.patch(
    '/test/submissions/:submissionNo',
    {
      schema: {
        params: strictObject({ submissionNo: DocumentRequest.properties.submissionNo }),
        body: Type.Partial(DocumentRequest, { additionalProperties: false }),
      },
    },
    ({ lender: { submissions }, params: { submissionNo }, body }) => {
      const submission = {
        ...(submissions.get(submissionNo) ?? newDocumentRequest(submissionNo)),
        ...body,
        submissionNo,
      }
      submissions.set(submissionNo, submission)
      return submission
    },
  )
}
