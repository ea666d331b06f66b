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
import { toApplicationRequest, type ApplicationContent } from './toApplicationRequest'
import type { DocumentSubmission } from './types'

const { applyIdv, applyLoanApplication, common, getAvailablePromoCode, verifyPromoCode } = API_PATHS.mobile

const isOk = oneOf(LoanApplicationConstants.RESULT_STATUS_OK)

const session = {
  resultStatus: isOk,
  /** Later requests about the application need it, together with the reference number. */
  nonce: optional(text),
  nonceCreateDate: optional(text),
  idvSessionId: optional(text),
}
/**
 * Checks the answer to a saved step. The lender may leave out the form id that it was sent (`sentFormId`). Without any
 * form id the next step would start another application, so the answer is invalid.
 */
const savedStepShape = (sentFormId: unknown) =>
  record({ ...session, formId: either(nonBlankText, () => nonBlankText(sentFormId)), referenceNumber: optional(text) })
/** Checks the answer to the whole application. Without a reference number it isn't certain that the lender has it. */
const submissionShape = record({ ...session, formId: optional(text), referenceNumber: nonBlankText })
export type SavedApplication = Partial<Omit<Infer<ReturnType<typeof savedStepShape>>, 'resultStatus'>>

const promoCodeShape = record({
  resultStatus: either(oneOf('valid'), () => 'invalid' as const),
  campaignDescription: optional(text),
  campaignDescriptionCN: optional(text),
})
export type PromoCodeResult = Infer<typeof promoCodeShape>

const documentsShape = record({ resultStatus: isOk })

/** What is sent with a visitor's application, beside the forms. */
type ApplicantSession = {
  /** The token of a one-time password. It proves the mobile number. */
  token: string
  countryCode: string
  mobileNo: string
  ecoTrxId?: string | null
  idvSessionId?: string | null
  iamSmartTrxId?: string | null
  iamSmartInstalled: boolean
}
type SaveData = { previewContent: ApplicationContent; stepName?: string }

async function toApplication(content: ApplicationContent) {
  const application = toApplicationRequest(content)
  return {
    ...application,
    customerId: application.customerId ? formatHKID(application.customerId) : undefined,
    ...(await DeviceInfoService().getApplicationDevice()),
  }
}

/**
 * Returns whether the whole application is submitted. That must happen only once, while steps can be saved repeatedly.
 */
const isComplete = ({ formStatus }: ApplicationContent) => formStatus === 'complete'

async function sendForVisitor({
  previewContent,
  stepName = getCurrentRouteName(),
  ...session
}: ApplicantSession & SaveData) {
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

const sendForLoggedIn = async ({ previewContent, stepName }: SaveData) =>
  HttpService().uploadFormData(
    applyLoanApplication,
    { ...(await toApplication(previewContent)), stepName },
    { commits: isComplete(previewContent) },
  )

const answerShape = ({ previewContent }: SaveData): Shape<SavedApplication> =>
  isComplete(previewContent) ? submissionShape : savedStepShape(previewContent.formId)

/** Sends the requests about saving and submitting the application, promotion codes and documents. */
export const SavingService = {
  /** Saves or submits a visitor's application. */
  updateIdvApplication: (request: ApplicantSession & SaveData) =>
    toAnswer(sendForVisitor(request), answerShape(request)),
  /** Saves or submits the application of a logged-in customer. */
  updateLoanApplication: (request: SaveData) => toAnswer(sendForLoggedIn(request), answerShape(request)),

  /** Asks the lender whether it has promotions. If so, `resultStatus` is truthy. */
  getAvailablePromoCode: (options?: RequestOptions) =>
    toAnswer(HttpService().post(getAvailablePromoCode, {}, options), record({ resultStatus: anything }), 'data'),
  /** Checks a promotion code. Any answer other than "valid" counts as invalid. */
  validatePromoCode: (promoCode: string) =>
    toAnswer(HttpService().post(verifyPromoCode, { promoCode }), value => promoCodeShape(value ?? {}), 'data'),

  submitDocuments: ({ doc, successCallback: _, ...document }: DocumentSubmission) =>
    toAnswer(
      HttpService().uploadFileForDocumentSubmission(
        { url: common.submitDocument, document, doc: toArrayBuffer(doc) },
        { commits: true },
      ),
      documentsShape,
    ),
}
