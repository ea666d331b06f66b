import { HttpService } from '@/core/gateway/httpService'
import { API_PATHS } from '@/core/tables/paths'
import type { ResultCode, SubmissionLinkInfo } from './documentSlice'

const { document } = API_PATHS.mobile

/** These calls have an envelope of their own. */
export type CodeResponse<T> = { code: ResultCode; data?: T }

export const DocumentService = {
  async verifyLink(submissionNo: string, submitTime: string) {
    const reply = await HttpService().post(document.verifyLink, { submissionNo, submitTime })
    return reply.data as unknown as CodeResponse<SubmissionLinkInfo>
  },
}
