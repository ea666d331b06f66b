import { HttpService } from '@/core/gateway/httpService'
import { toArrayBuffer, type UploadDocumentModel } from '@/core/helpers/uploadDocuments'
import { fittingRows, record, words } from '@/core/shapes'
import { API_PATHS } from '@/core/tables/paths'
import type { RequiredDocument, SubmissionLinkInfo } from './documentSlice'

const { document } = API_PATHS.mobile

/** Its files must have a name. */
const requiredDocument = record<RequiredDocument>({ fileName: words })

export const DocumentService = {
  async verifyLink(submissionNo: string, submitTime: string) {
    const request = { submissionNo, submitTime }
    const { code, data } = (await HttpService().post<SubmissionLinkInfo, 'code'>(document.verifyLink, request)).data
    const requiredDocs = fittingRows(data?.requiredDocs, requiredDocument) ?? []
    return { code, data: data && { ...data, mobile: data.mobile ?? '', requiredDocs } }
  },

  uploadDocument: async (jwtToken: string, submissionNo: string, documents: UploadDocumentModel[]) =>
    (
      await HttpService().uploadFile<unknown, 'code'>({
        url: document.uploadDocument,
        requestParameters: [
          { key: 'jwtToken', value: jwtToken },
          { key: 'submissionNo', value: submissionNo },
        ],
        documents: toArrayBuffer(documents),
      })
    ).data,
}
