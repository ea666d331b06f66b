import { HttpService, type ApiResponse } from '@/core/gateway/httpService'
import { API_PATHS } from '@/core/tables/paths'
import { UPLOAD_IMAGE_HTTP_TIMEOUT } from '@/core/tables/timeouts'
import type { ApplicationKey, LoanOfferResult, LoanStatus, StlApplication } from './types'

const { loanOffer } = API_PATHS.mobile

/** Calls about an offer. What the caller knows of the application stands in for a login. */
export const LoanOfferService = {
  getCurrentStage: (application: ApplicationKey, silent = false) =>
    HttpService().postJson<LoanStatus | undefined>(loanOffer.getCurrentStage, application, { noAuth: true, silent }),
  /** Whether the nonce of the lender's message still opens the offer. */
  checkLoanOfferSMSNonce: (link: { referenceNo: string; nonce: string }) =>
    HttpService().postJson<{ result?: boolean } | undefined>(loanOffer.checkLoanOfferSMSNonce, link, {
      noAuth: true,
      silent: true,
    }),
  async loanOfferResult(request: StlApplication) {
    const options = { timeoutInMs: UPLOAD_IMAGE_HTTP_TIMEOUT }
    const reply = await HttpService().uploadFormDataFromJson(
      loanOffer.loanApprovalResult,
      { json: { request } },
      options,
    )
    return JSON.parse(reply.data) as ApiResponse<LoanOfferResult | undefined>
  },
}
