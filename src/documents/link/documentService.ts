import { toAnswer } from '@/core/gateway/answers'
import { HttpService } from '@/core/gateway/httpService'
import { toArrayBuffer, type UploadDocumentModel } from '@/core/helpers/uploadDocuments'
import { anything, optional, parseOrUndefined, record, validItemsOf, nonBlankText } from '@/core/shapes'
import { API_PATHS } from '@/core/tables/paths'
import type { RequiredDocument, SubmissionLinkInfo } from './documentSlice'

const { document } = API_PATHS.mobile

// A document needs a `fileName`, because the names of its files begin with it.
const requiredDocs = validItemsOf(
  record<RequiredDocument>({
    fileName: nonBlankText,
    contentEn: optional(nonBlankText),
    contentCn: optional(nonBlankText),
  }),
)

const linkInfo = (submissionNo: string) =>
  record<SubmissionLinkInfo>({
    submissionNo: given => parseOrUndefined(nonBlankText, given) ?? submissionNo,
    // This number gets the one-time password. Without it the link can't be used.
    mobile: nonBlankText,
    requiredDocs: given => parseOrUndefined(requiredDocs, given) ?? [],
  })

/** Sends the requests behind a link by which the lender asks for documents. */
export const DocumentService = {
  verifyLink: (submissionNo: string, submitTime: string) =>
    toAnswer(HttpService().post(document.verifyLink, { submissionNo, submitTime }), linkInfo(submissionNo), 'code'),

  uploadDocument: (jwtToken: string, submissionNo: string, documents: UploadDocumentModel[]) =>
    toAnswer(
      HttpService().uploadFile(
        {
          url: document.uploadDocument,
          requestParameters: [
            { key: 'jwtToken', value: jwtToken },
            { key: 'submissionNo', value: submissionNo },
          ],
          documents: toArrayBuffer(documents),
        },
        { commits: true },
      ),
      anything,
      'code',
    ),
}
