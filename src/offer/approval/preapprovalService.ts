import { answerTo } from '@/core/gateway/answers'
import { HttpService } from '@/core/gateway/httpService'
import { amount, figure, optional, read, record, text, words, type Shape } from '@/core/shapes'
import { API_PATHS } from '@/core/tables/paths'
import type { PreapprovalAcceptance, PreapprovalRequest, PreapprovedOffer } from './palSlice'

const { preapproval } = API_PATHS.mobile

const post = (path: string, body: object) => HttpService().postJson(path, body, { noAuth: true })

const or =
  <Value, None>(none: None, shape: Shape<Value>): Shape<Value | None> =>
  given =>
    read(shape, given) ?? none

type Approval = Omit<PreapprovedOffer, keyof PreapprovalRequest>
const facts = {
  type: or('', text),
  tempJwtToken: words,
  custName: or('', text),
  expiryDate: or('', text),
  branchAddress: or('', text),
  offerInterestRate: or(null, figure),
  preApprovalNumberOfInstalment: or(null, amount),
  preApprovalAmount: or(null, amount),
  preApprovalZolvaAmount: or(0, amount),
}
const loan = { preApprovalAmount: amount }
const creditLine = { preApprovalZolvaAmount: amount }

/** Nobody takes up what doesn't say how much it is. */
const approval: Shape<Approval> = given => {
  const { type } = read(record({ type: facts.type }), given) ?? {}
  return record<Approval>({ ...facts, ...(type !== 'B' && loan), ...((type === 'B' || type === 'C') && creditLine) })(
    given,
  )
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
