import { HttpService } from '@/core/gateway/httpService'
import { API_PATHS } from '@/core/tables/paths'
import type { PreapprovalAcceptance, PreapprovalRequest, PreapprovedOffer } from './palSlice'

const { preapproval } = API_PATHS.mobile

type Verdict = { resultStatus?: string; errorMsg?: string }

const post = <Answer>(path: string, body: object) =>
  HttpService().postJson<Answer | undefined>(path, body, { noAuth: true })

/** Calls about a loan that the lender has approved beforehand. */
export const PreapprovalService = {
  loanPreapprovalVerify: ({ preApprovalReferenceNumber, customerId }: PreapprovalRequest) =>
    post<PreapprovedOffer & Verdict>(preapproval.verify, { preApprovalReferenceNumber, customerId }),
  loanPreapprovalAccept: ({ preApprovalZolvaAmount: _, ...acceptance }: PreapprovalAcceptance) =>
    post<Verdict & { referenceNumber?: string }>(preapproval.accept, acceptance),
}
