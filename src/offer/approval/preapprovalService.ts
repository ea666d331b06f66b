import { answerTo } from '@/core/gateway/answers'
import { HttpService } from '@/core/gateway/httpService'
import { amount, figure, optional, read, record, text, words, type Shape } from '@/core/shapes'
import { API_PATHS } from '@/core/tables/paths'
import type { PreapprovalAcceptance, PreapprovalRequest, PreapprovedOffer } from './palSlice'

const { preapproval } = API_PATHS.mobile

const post = (path: string, body: object) => HttpService().postJson(path, body, { noAuth: true })

const orElse =
  <Value, Other>(shape: Shape<Value>, other: Other): Shape<Value | Other> =>
  given =>
    read(shape, given) ?? other

type Approval = Omit<PreapprovedOffer, keyof PreapprovalRequest>
const facts = {
  type: orElse(text, ''),
  tempJwtToken: words,
  custName: orElse(text, ''),
  expiryDate: orElse(text, ''),
  branchAddress: orElse(text, ''),
  offerInterestRate: orElse(figure, null),
  preApprovalNumberOfInstalment: orElse(amount, null),
  preApprovalAmount: orElse(amount, null),
  preApprovalZolvaAmount: orElse(amount, 0),
}
const loan = record<Approval>({ ...facts, preApprovalAmount: amount })
const creditLine = record<Approval>({ ...facts, preApprovalZolvaAmount: amount })
const both = record<Approval>({ ...facts, preApprovalAmount: amount, preApprovalZolvaAmount: amount })

/** What is approved says how much it is, whichever kind it is of. */
const approval: Shape<Approval> = given => {
  const type = read(record({ type: text }), given)?.type
  return (type === 'B' ? creditLine : type === 'C' ? both : loan)(given)
}

const receipt = record({ referenceNumber: optional(words), errorMsg: optional(words), resultStatus: optional(text) })

/** Calls about a loan that the lender has approved beforehand. */
export const PreapprovalService = {
  loanPreapprovalVerify: ({ preApprovalReferenceNumber, customerId }: PreapprovalRequest) =>
    answerTo(post(preapproval.verify, { preApprovalReferenceNumber, customerId }), approval),
  /** Whatever else it says, the loan is taken up when it has a reference number. */
  loanPreapprovalAccept: ({ preApprovalZolvaAmount: _, ...acceptance }: PreapprovalAcceptance) =>
    answerTo(post(preapproval.accept, acceptance), receipt, 'verdict'),
}
