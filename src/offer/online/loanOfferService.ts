import { HttpService, type ApiResponse } from '@/core/gateway/httpService'
import { toArrayBuffer } from '@/core/helpers/uploadDocuments'
import { pick } from '@/core/pick'
import { API_PATHS } from '@/core/tables/paths'
import { LOAN_OFFER_HTTP_TIMEOUT, UPLOAD_IMAGE_HTTP_TIMEOUT } from '@/core/tables/timeouts'
import type { ConfirmationDetailReply, LoanIdentity, LoanVerification } from '@/offer/signing/types'
import type {
  ApplicationKey,
  LoanOfferConfirmation,
  LoanOfferRequest,
  LoanOfferResult,
  LoanStatus,
  PreapprovalFormStatus,
  ReferenceValidation,
  StlApplication,
} from './types'

const { loanOffer } = API_PATHS.mobile

/** Who signs, and for which loan. */
const SIGNER_FIELDS = [
  'loanAccountNo',
  'requestType',
  'dob',
  'customerId',
  'mobile',
  'token',
  'nonce',
  'nonceCreateDate',
] as const

/** What the lender reads of an application. */
const OFFER_FIELDS = [
  'requestType',
  'customerId',
  'dob',
  'mobile',
  'token',
  'referenceNumber',
  'nonce',
  'nonceCreateDate',
  'revisedLoanAmount',
  'revisedRepaymentTerms',
  'bankAccount',
  'bankAccountHolder',
  'bankName',
  'bankCode',
  'repaymentMethod',
  'isAppCompleted',
  'otherBankName',
  'loanAccountNo',
] as const

const post = <Answer>(path: string, body: object, options: { silent?: boolean; timeoutInMs?: number } = {}) =>
  HttpService().postJson<Answer | undefined>(path, body, { noAuth: true, ...options })

/** Calls about an offer. What the caller knows of the application stands in for a login. */
export const LoanOfferService = {
  getCurrentStage: (application: ApplicationKey, silent = false) =>
    post<LoanStatus>(loanOffer.getCurrentStage, application, { silent }),
  /** Whether the nonce of the lender's message still opens the offer. */
  checkLoanOfferSMSNonce: (link: { referenceNo: string; nonce: string }) =>
    post<{ result?: boolean }>(loanOffer.checkLoanOfferSMSNonce, link, { silent: true }),
  validateReferenceNo: (request: StlApplication) => post<ReferenceValidation>(loanOffer.validateReferenceNo, request),
  /** Only for the lender's records. */
  checkPreapprovalFormStatus: (request: PreapprovalFormStatus) =>
    post<object>(loanOffer.checkPreapprovalFormStatus, request, { silent: true }),
  loanConfirmationVerify: ({ loanAccountNo, dob, customerId }: LoanIdentity) =>
    post<LoanVerification>(loanOffer.loanOfferConfirmationverify, { loanAccountNo, dob, customerId }),
  loanOfferConfirmationDetail: (model: StlApplication) =>
    post<ConfirmationDetailReply>(loanOffer.loanOfferConfirmationdetail, model, {
      timeoutInMs: LOAN_OFFER_HTTP_TIMEOUT,
    }),
  confirmLoanOfferConfirmation: (detail: LoanOfferConfirmation['detail']) =>
    post<{ resultStatus?: string; acceptDate1?: string; acceptDate2?: string }>(
      loanOffer.confirmLoanOfferConfirmation,
      detail,
      { timeoutInMs: LOAN_OFFER_HTTP_TIMEOUT },
    ),
  /** What the customer pressed while signing. */
  logLoanConfirmAuditTrail(application: StlApplication, action: string) {
    const signer = pick(application, SIGNER_FIELDS)
    const step = { referenceNo: application.referenceNumber, ...signer, action }
    return post(loanOffer.logLoanConfirmAuditTrail, step, { silent: true })
  },
  /** The offer as it stands; what goes with the request changes it first. */
  async loanOfferResult(
    detail: LoanOfferRequest['detail'],
    { documents = [], isCheckSTL, silent }: Omit<LoanOfferRequest, 'detail'> = {},
  ) {
    const reply = await HttpService().uploadFormDataFromJson(
      loanOffer.loanApprovalResult,
      {
        ...(documents.length && { blob: { doc: toArrayBuffer(documents) ?? [] } }),
        json: { request: { ...pick(detail, OFFER_FIELDS), isCheckSTL } },
      },
      { timeoutInMs: UPLOAD_IMAGE_HTTP_TIMEOUT, silent },
    )
    return reply.data as ApiResponse<LoanOfferResult | undefined>
  },
}
