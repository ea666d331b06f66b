import { answerTo } from '@/core/gateway/answers'
import { HttpService, type RequestOptions } from '@/core/gateway/httpService'
import { amount, either, figure, fits, optional, read, record, text, when, words, type Shape } from '@/core/shapes'
import { API_PATHS } from '@/core/tables/paths'
import { LoanApplicationConstants } from '@/core/tables/resultCodes'
import type { PreapprovalAcceptance, PreapprovalRequest, PreapprovedOffer } from './palSlice'

const { preapproval } = API_PATHS.mobile

const post = (path: string, body: object, options: RequestOptions = {}) =>
  HttpService().postJson(path, body, { noAuth: true, ...options })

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

type Receipt = { referenceNumber?: string; errorMsg?: string; resultStatus?: string }
const told = { referenceNumber: optional(words), errorMsg: optional(words), resultStatus: optional(words) }
/** Whatever else it says, the loan is taken up when it has a reference number. */
const taken = record<Receipt>({ ...told, referenceNumber: words })
/** Without one, the lender has to say why not. */
const refused = either(
  record<Receipt>({ ...told, errorMsg: words }),
  record<Receipt>({
    ...told,
    resultStatus: when(
      (code): code is string => fits(words, code) && code !== LoanApplicationConstants.RESULT_STATUS_OK,
    ),
  }),
)

/** Calls about a loan that the lender has approved beforehand. */
export const PreapprovalService = {
  loanPreapprovalVerify: ({ preApprovalReferenceNumber, customerId }: PreapprovalRequest, { silent = false } = {}) =>
    answerTo(post(preapproval.verify, { preApprovalReferenceNumber, customerId }, { silent }), approval),
  loanPreapprovalAccept: ({ preApprovalZolvaAmount: _, ...acceptance }: PreapprovalAcceptance) =>
    answerTo(post(preapproval.accept, acceptance, { commits: true }), either(taken, refused), 'status'),
}
