import { answerTo } from '@/core/gateway/answers'
import { HttpService } from '@/core/gateway/httpService'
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

const post = <Data>(path: string, body: object, holds: Shape<Data>) =>
  answerTo(HttpService().postJson(path, body, { noAuth: true }), holds)

/** Calls about a loan that was not applied for online. */
export const LoanConfirmationService = {
  loanConfirmationVerify: ({ loanAccountNo, dob, customerId }: LoanIdentity) =>
    post(loanConfirmation.verify, { loanAccountNo, dob, customerId }, verification),
  loanConfirmationDetail({ referenceNumber, dob, customerId }: ConfirmationApplication, proof: NumberProof) {
    return post(loanConfirmation.detail, { referenceNumber, dob, customerId, ...proof }, loanToConfirm)
  },
  loanConfirmationConfirm(application: ConfirmationApplication, proof: NumberProof) {
    const loan = pick(application, ['loanAccountNo', 'dob', 'customerId', ...CONFIRMED_FIGURES])
    return post(loanConfirmation.confirm, { ...loan, ...proof }, signature)
  },
}
