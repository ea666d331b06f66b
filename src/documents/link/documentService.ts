import { HttpService } from '@/core/gateway/httpService'
import { API_PATHS } from '@/core/tables/paths'
import type { SubmissionLinkInfo } from './documentSlice'

const { document } = API_PATHS.mobile

export const DocumentService = {
  verifyLink: async (submissionNo: string, submitTime: string) =>
    (await HttpService().post<SubmissionLinkInfo, 'code'>(document.verifyLink, { submissionNo, submitTime })).data,
}
