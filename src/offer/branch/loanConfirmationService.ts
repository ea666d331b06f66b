import { HttpService } from '@/core/gateway/httpService'
import { pick } from '@/core/pick'
import { API_PATHS } from '@/core/tables/paths'
import { CONFIRMED_FIGURES } from '@/offer/signing/loanConfirmationDetail'
import type { ConfirmationDetailReply, LoanIdentity, LoanVerification } from '@/offer/signing/types'
import type { Confirmation, ConfirmationApplication } from './loanConfirmationSlice'

const { loanConfirmation } = API_PATHS.mobile

/** Proves the customer's number. */
export type NumberProof = { tempJwtToken: string; mobile: string; countryCode: string }

const post = <Answer>(path: string, body: object) =>
  HttpService().postJson<Answer | undefined>(path, body, { noAuth: true })

/** Calls about a loan that was not applied for online. */
export const LoanConfirmationService = {
  loanConfirmationVerify: ({ loanAccountNo, dob, customerId }: LoanIdentity) =>
    post<LoanVerification>(loanConfirmation.verify, { loanAccountNo, dob, customerId }),
  loanConfirmationDetail({ referenceNumber, dob, customerId }: ConfirmationApplication, proof: NumberProof) {
    return post<ConfirmationDetailReply>(loanConfirmation.detail, { referenceNumber, dob, customerId, ...proof })
  },
  loanConfirmationConfirm(application: ConfirmationApplication, proof: NumberProof) {
    const loan = pick(application, ['loanAccountNo', 'dob', 'customerId', ...CONFIRMED_FIGURES])
    return post<Confirmation>(loanConfirmation.confirm, { ...loan, ...proof })
  },
}
