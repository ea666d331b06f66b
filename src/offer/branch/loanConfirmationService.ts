import { answerTo } from '@/core/gateway/answers'
import { HttpService, type RequestOptions } from '@/core/gateway/httpService'
import { pick } from '@/core/pick'
import { oneOf, optional, record, text, type Shape } from '@/core/shapes'
import { API_PATHS } from '@/core/tables/paths'
import { LoanApplicationConstants } from '@/core/tables/resultCodes'
import { CONFIRMED_FIGURES } from '@/offer/signing/loanConfirmationDetail'
import { loanToConfirm, verification } from '@/offer/signing/loanReplies'
import type { LoanIdentity } from '@/offer/signing/types'
import type { ConfirmationApplication } from './loanConfirmationSlice'

const { loanConfirmation } = API_PATHS.mobile

/** Proves the customer's number. */
export type NumberProof = { tempJwtToken: string; mobile: string; countryCode: string }

/** A loan counts as signed only when the lender says so in clear words. */
const signature = record({
  resultStatus: oneOf(LoanApplicationConstants.RESULT_STATUS_OK),
  referenceNumber: optional(text),
})

const post = <Data>(path: string, body: object, holds: Shape<Data>, options: RequestOptions = {}) =>
  answerTo(HttpService().postJson(path, body, { noAuth: true, ...options }), holds)

/** Calls about a loan that was not applied for online. */
export const LoanConfirmationService = {
  loanConfirmationVerify: ({ loanAccountNo, dob, customerId }: LoanIdentity) =>
    post(loanConfirmation.verify, { loanAccountNo, dob, customerId }, verification),
  loanConfirmationDetail(
    { referenceNumber, dob, customerId }: ConfirmationApplication,
    proof: NumberProof,
    { silent = false } = {},
  ) {
    return post(loanConfirmation.detail, { referenceNumber, dob, customerId, ...proof }, loanToConfirm, { silent })
  },
  loanConfirmationConfirm(application: ConfirmationApplication, proof: NumberProof) {
    const loan = pick(application, ['loanAccountNo', 'dob', 'customerId', ...CONFIRMED_FIGURES])
    return post(loanConfirmation.confirm, { ...loan, ...proof }, signature, { commits: true })
  },
  /** Asks for a loan that may have been taken: the lender shows only those that still wait. */
  findLoanToConfirm: ({ loanAccountNo, ...application }: ConfirmationApplication, proof: NumberProof) =>
    LoanConfirmationService.loanConfirmationDetail({ ...application, referenceNumber: loanAccountNo }, proof, {
      silent: true,
    }),
}
