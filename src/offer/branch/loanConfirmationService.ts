import { toAnswer } from '@/core/gateway/answers'
import { HttpService, type RequestOptions } from '@/core/gateway/httpService'
import { pick } from '@/core/pick'
import { optional, record, text } from '@/core/shapes'
import { API_PATHS } from '@/core/tables/paths'
import { LOAN_OFFER_HTTP_TIMEOUT } from '@/core/tables/timeouts'
import { CONFIRMED_FIELDS } from '@/offer/signing/loanConfirmationDetail'
import { loanToConfirm, otpReceiver } from '@/offer/signing/loanShapes'
import type { LoanIdentity, PhoneProof } from '@/offer/signing/types'
import { requireOkStatus } from '@/offer/requireOkStatus'
import type { LookedUpLoan } from './loanConfirmationSlice'

const { loanConfirmation } = API_PATHS.mobile

const signature = record({ referenceNumber: optional(text) })

const post = (path: string, body: object, options: RequestOptions = {}) =>
  HttpService().postJson(path, body, { noAuth: true, ...options })

/** Sends the requests about loans that a branch has granted. */
export const LoanConfirmationService = {
  /** Looks up a loan. The answer has the borrower's phone number. */
  loanConfirmationVerify: ({ loanAccountNo, dob, customerId }: LoanIdentity) =>
    toAnswer(post(loanConfirmation.verify, { loanAccountNo, dob, customerId }), requireOkStatus(otpReceiver), 'data'),
  /** Requests the details of a loan. `referenceNumber` is its account number. */
  loanConfirmationDetail(
    { referenceNumber, dob, customerId }: LookedUpLoan,
    proof: PhoneProof,
    { silent = false } = {},
  ) {
    const request = { referenceNumber, dob, customerId, ...proof }
    return toAnswer(post(loanConfirmation.detail, request, { silent }), requireOkStatus(loanToConfirm))
  },
  /** Signs a loan. */
  loanConfirmationConfirm(application: LookedUpLoan, proof: PhoneProof) {
    const loan = pick(application, ['loanAccountNo', 'dob', 'customerId', ...CONFIRMED_FIELDS])
    const options = { timeoutInMs: LOAN_OFFER_HTTP_TIMEOUT, commits: true }
    return toAnswer(post(loanConfirmation.confirm, { ...loan, ...proof }, options), requireOkStatus(signature))
  },
  /** Requests a loan that may have been signed already. The lender returns only loans that aren't signed yet. */
  findLoanToConfirm: ({ loanAccountNo, ...application }: LookedUpLoan, proof: PhoneProof) =>
    LoanConfirmationService.loanConfirmationDetail({ ...application, referenceNumber: loanAccountNo }, proof, {
      silent: true,
    }),
}
