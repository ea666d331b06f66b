import { toAnswer } from '@/core/gateway/answers'
import { DeviceInfoService } from '@/core/gateway/deviceInfoService'
import { HttpService, type RequestOptions } from '@/core/gateway/httpService'
import { formatHKID } from '@/core/helpers/formats'
import { getPushToken } from '@/core/helpers/pushToken'
import { toArrayBuffer } from '@/core/helpers/uploadDocuments'
import { getCurrentRouteName } from '@/core/navigation'
import { anything, either, oneOf, optional, record, text, nonBlankText, type Infer, type Shape } from '@/core/shapes'
import { API_PATHS } from '@/core/tables/paths'
import { LoanApplicationConstants } from '@/core/tables/resultCodes'
import { UPLOAD_IMAGE_HTTP_TIMEOUT } from '@/core/tables/timeouts'
import { toLender, type ApplicationContent } from './toLender'
import type { DocumentSubmission } from './types'

const { applyIdv, applyLoanApplication, common, getAvailablePromoCode, verifyPromoCode } = API_PATHS.mobile

const isOk = oneOf(LoanApplicationConstants.RESULT_STATUS_OK)

const session = {
  resultStatus: isOk,
  /** With the reference number it opens the application's later calls. */
  nonce: optional(text),
  nonceCreateDate: optional(text),
  idvSessionId: optional(text),
}
/** Without a form id the next step would begin another application. The lender need not repeat the one it was sent. */
const savedUnder = (known: unknown) =>
  record({ ...session, formId: either(nonBlankText, () => nonBlankText(known)), referenceNumber: optional(text) })
/** Without its number nobody knows whether an application has arrived. */
const submitted = record({ ...session, formId: optional(text), referenceNumber: nonBlankText })
export type SavedApplication = Partial<Omit<Infer<ReturnType<typeof savedUnder>>, 'resultStatus'>>

const codeResult = record({
  resultStatus: either(oneOf('valid'), () => 'invalid' as const),
  campaignDescription: optional(text),
  campaignDescriptionCN: optional(text),
})
export type PromoCodeResult = Infer<typeof codeResult>

const accepted = record({ resultStatus: isOk })

/** What a visitor's application is saved with, beside its forms. */
type ApplicantSession = {
  /** Proves the mobile number. */
  token: string
  countryCode: string
  mobileNo: string
  ecoTrxId?: string | null
  idvSessionId?: string | null
  iamSmartTrxId?: string | null
  iamSmartInstalled: boolean
}
type Saving = { previewContent: ApplicationContent; stepName?: string }

async function toApplication(content: ApplicationContent) {
  const application = toLender(content)
  return {
    ...application,
    customerId: application.customerId ? formatHKID(application.customerId) : undefined,
    ...(await DeviceInfoService().getApplicationDevice()),
  }
}

/** Steps may be saved as often as one likes. The whole is sent once. */
const isComplete = ({ formStatus }: ApplicationContent) => formStatus === 'complete'

async function sendVisitors({
  previewContent,
  stepName = getCurrentRouteName(),
  ...session
}: ApplicantSession & Saving) {
  const submitTime = new Date().toISOString()
  const request = {
    loanApplicationRequest: { ...(await toApplication(previewContent)), submitTime },
    ...session,
    skipCustomerIdForToken: 'yes',
    stepName,
    fcmToken: await getPushToken(),
  }
  const options = { timeoutInMs: UPLOAD_IMAGE_HTTP_TIMEOUT, commits: isComplete(previewContent) }
  return HttpService().uploadFormDataFromJson(applyIdv, { json: { request } }, options)
}

const sendHolders = async ({ previewContent, stepName }: Saving) =>
  HttpService().uploadFormData(
    applyLoanApplication,
    { ...(await toApplication(previewContent)), stepName },
    { commits: isComplete(previewContent) },
  )

const answerOf = ({ previewContent }: Saving): Shape<SavedApplication> =>
  isComplete(previewContent) ? submitted : savedUnder(previewContent.formId)

/** Takes an application in, step by step and as a whole, and what goes with it. */
export const SavingService = {
  /** A visitor's application. */
  updateIdvApplication: (request: ApplicantSession & Saving) => toAnswer(sendVisitors(request), answerOf(request)),
  /** An account holder's. */
  updateLoanApplication: (request: Saving) => toAnswer(sendHolders(request), answerOf(request)),

  /** Whether there are promotion codes just now. */
  getAvailablePromoCode: (options?: RequestOptions) =>
    toAnswer(HttpService().post(getAvailablePromoCode, {}, options), record({ resultStatus: anything }), 'data'),
  /** Only "valid" makes a code one. */
  validatePromoCode: (promoCode: string) =>
    toAnswer(HttpService().post(verifyPromoCode, { promoCode }), given => codeResult(given ?? {}), 'data'),

  submitDocuments: ({ doc, successCallback: _, ...document }: DocumentSubmission) =>
    toAnswer(
      HttpService().uploadFileForDocumentSubmission(
        { url: common.submitDocument, document, doc: toArrayBuffer(doc) },
        { commits: true },
      ),
      accepted,
    ),
}
