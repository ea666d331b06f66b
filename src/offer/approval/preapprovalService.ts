import { toAnswer } from '@/core/gateway/answers'
import { HttpService, type RequestOptions } from '@/core/gateway/httpService'
import {
  amount,
  either,
  numeric,
  optional,
  parseOrUndefined,
  record,
  text,
  nonBlankText,
  type Shape,
} from '@/core/shapes'
import { API_PATHS } from '@/core/tables/paths'
import { LOAN_OFFER_HTTP_TIMEOUT } from '@/core/tables/timeouts'
import { whenDone } from '@/offer/whenDone'
import type { PreapprovalAcceptance, PreapprovalRequest, PreapprovedOffer } from './palSlice'

const { preapproval } = API_PATHS.mobile

const post = (path: string, body: object, options: RequestOptions = {}) =>
  HttpService().postJson(path, body, { noAuth: true, ...options })

const orElse =
  <Value, Other>(shape: Shape<Value>, other: Other): Shape<Value | Other> =>
  given =>
    parseOrUndefined(shape, given) ?? other

type Approval = Omit<PreapprovedOffer, keyof PreapprovalRequest>
const facts = {
  type: orElse(text, ''),
  tempJwtToken: nonBlankText,
  /** Who signs: the agreement's last sentence names them. */
  custName: nonBlankText,
  expiryDate: orElse(text, ''),
  branchAddress: orElse(text, ''),
  offerInterestRate: orElse(numeric, null),
  preApprovalNumberOfInstalment: orElse(amount, null),
  preApprovalAmount: orElse(amount, null),
  preApprovalZolvaAmount: orElse(amount, 0),
}
const loan = record<Approval>(facts)
const creditLine = record<Approval>({ ...facts, preApprovalZolvaAmount: amount })

/** A credit line is taken as it is, so it says how much it is. Of a loan the customer says how much they want. */
const approval: Shape<Approval> = given => {
  const { type = '' } = parseOrUndefined(record({ type: text }), given) ?? {}
  return (['B', 'C'].includes(type) ? creditLine : loan)(given)
}

type Receipt = { referenceNumber?: string; errorMsg?: string }
/** Whatever else it says, the loan is taken up when it has a reference number. Without one, the lender may say why not. */
const receipt = either(
  record<Receipt>({ referenceNumber: nonBlankText }),
  record<Receipt>({ referenceNumber: optional(nonBlankText), errorMsg: nonBlankText }),
)

/** Calls about a loan that the lender has approved beforehand. */
export const PreapprovalService = {
  loanPreapprovalVerify: ({ preApprovalReferenceNumber, customerId }: PreapprovalRequest, { silent = false } = {}) =>
    toAnswer(
      post(preapproval.verify, { preApprovalReferenceNumber, customerId }, { silent }),
      whenDone(approval),
      'data',
    ),
  loanPreapprovalAccept: ({ preApprovalZolvaAmount: _, ...acceptance }: PreapprovalAcceptance) =>
    toAnswer(
      post(preapproval.accept, acceptance, { timeoutInMs: LOAN_OFFER_HTTP_TIMEOUT, commits: true }),
      receipt,
      'data',
    ),
}
