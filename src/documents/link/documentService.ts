import { toAnswer } from '@/core/gateway/answers'
import { HttpService } from '@/core/gateway/httpService'
import { toArrayBuffer, type UploadDocumentModel } from '@/core/helpers/uploadDocuments'
import { anything, optional, parseOrUndefined, record, validItemsOf, nonBlankText } from '@/core/shapes'
import { API_PATHS } from '@/core/tables/paths'
import type { RequiredDocument, SubmissionLinkInfo } from './documentSlice'

const { document } = API_PATHS.mobile

// The files of a document bear its name.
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
    // The code goes there that opens the link.
    mobile: nonBlankText,
    requiredDocs: given => parseOrUndefined(requiredDocs, given) ?? [],
  })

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
