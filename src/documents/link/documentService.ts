import { answerTo } from '@/core/gateway/answers'
import { HttpService } from '@/core/gateway/httpService'
import { toArrayBuffer, type UploadDocumentModel } from '@/core/helpers/uploadDocuments'
import { anything, optional, read, record, rowsOf, words } from '@/core/shapes'
import { API_PATHS } from '@/core/tables/paths'
import type { RequiredDocument, SubmissionLinkInfo } from './documentSlice'

const { document } = API_PATHS.mobile

// The files of a document bear its name.
const requiredDocs = rowsOf(
  record<RequiredDocument>({ fileName: words, contentEn: optional(words), contentCn: optional(words) }),
)

const linkInfo = (submissionNo: string) =>
  record<SubmissionLinkInfo>({
    submissionNo: given => read(words, given) ?? submissionNo,
    // The code goes there that opens the link.
    mobile: words,
    requiredDocs: given => read(requiredDocs, given) ?? [],
  })

export const DocumentService = {
  verifyLink: (submissionNo: string, submitTime: string) =>
    answerTo(HttpService().post(document.verifyLink, { submissionNo, submitTime }), linkInfo(submissionNo), 'code'),

  uploadDocument: (jwtToken: string, submissionNo: string, documents: UploadDocumentModel[]) =>
    answerTo(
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
