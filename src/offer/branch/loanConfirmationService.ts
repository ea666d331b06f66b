import { toAnswer } from '@/core/gateway/answers'
import { HttpService, type RequestOptions } from '@/core/gateway/httpService'
import { pick } from '@/core/pick'
import { optional, record, text } from '@/core/shapes'
import { API_PATHS } from '@/core/tables/paths'
import { LOAN_OFFER_HTTP_TIMEOUT } from '@/core/tables/timeouts'
import { CONFIRMED_FIGURES } from '@/offer/signing/loanConfirmationDetail'
import { loanToConfirm, verification } from '@/offer/signing/loanReplies'
import type { LoanIdentity, NumberProof } from '@/offer/signing/types'
import { whenDone } from '@/offer/whenDone'
import type { ConfirmationApplication } from './loanConfirmationSlice'

const { loanConfirmation } = API_PATHS.mobile

const signature = record({ referenceNumber: optional(text) })

const post = (path: string, body: object, options: RequestOptions = {}) =>
  HttpService().postJson(path, body, { noAuth: true, ...options })

/** Calls about a loan that was not applied for online. */
export const LoanConfirmationService = {
  loanConfirmationVerify: ({ loanAccountNo, dob, customerId }: LoanIdentity) =>
    toAnswer(post(loanConfirmation.verify, { loanAccountNo, dob, customerId }), whenDone(verification), 'data'),
  loanConfirmationDetail(
    { referenceNumber, dob, customerId }: ConfirmationApplication,
    proof: NumberProof,
    { silent = false } = {},
  ) {
    const request = { referenceNumber, dob, customerId, ...proof }
    return toAnswer(post(loanConfirmation.detail, request, { silent }), whenDone(loanToConfirm))
  },
  loanConfirmationConfirm(application: ConfirmationApplication, proof: NumberProof) {
    const loan = pick(application, ['loanAccountNo', 'dob', 'customerId', ...CONFIRMED_FIGURES])
    const options = { timeoutInMs: LOAN_OFFER_HTTP_TIMEOUT, commits: true }
    return toAnswer(post(loanConfirmation.confirm, { ...loan, ...proof }, options), whenDone(signature))
  },
  /** Asks for a loan that may have been taken: the lender shows only those that still wait. */
  findLoanToConfirm: ({ loanAccountNo, ...application }: ConfirmationApplication, proof: NumberProof) =>
    LoanConfirmationService.loanConfirmationDetail({ ...application, referenceNumber: loanAccountNo }, proof, {
      silent: true,
    }),
}
