import { toLender, type ApplicationContent } from '@/application/saving/toLender'
import { DeviceInfoService } from '@/core/gateway/deviceInfoService'
import { captureErrorWithExtraData, HttpService, type ApiResponse, type GatewayReply } from '@/core/gateway/httpService'
import { formatHKID } from '@/core/helpers/formats'
import { getPushToken } from '@/core/helpers/pushToken'
import { toArrayBuffer, type UploadDocumentModel } from '@/core/helpers/uploadDocuments'
import { getCurrentRouteName } from '@/core/navigation'
import { API_PATHS } from '@/core/tables/paths'
import { TU_IDV_HTTP_TIMEOUT, UPLOAD_IMAGE_HTTP_TIMEOUT } from '@/core/tables/timeouts'
import type { PromoCodeResult, RecognisedCard, RetakeApplication, SavedApplication } from './types'

const {
  applyIdv,
  applyLoanApplication,
  applyRetakeIdv,
  authenticateRetakeIdvRequest,
  exchangeRetakeIdvToken,
  getAvailablePromoCode,
  idv,
  verifyPromoCode,
} = API_PATHS.mobile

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

export type RetakePermission = { resultStatus?: string; lastIdvMethod?: string }
export type CardAnswer = { ecoTrxId?: string; authAccessToken?: string; ocrToken?: string | null }
/** Only a refusal has a result status. */
export type SelfieAnswer = RecognisedCard & { ocrResult?: RecognisedCard | null }
export type IdvVerdicts = { daResult?: string[]; msResult?: string[]; ocrResult?: RecognisedCard | null }

async function toApplication(content: ApplicationContent) {
  const record = toLender(content)
  return {
    ...record,
    customerId: record.customerId ? formatHKID(record.customerId) : undefined,
    ...(await DeviceInfoService().getApplicationDevice()),
  }
}

const read = async <T>(reply: Promise<GatewayReply>) => (await reply).data as ApiResponse<T>

/** Pictures for the identity check. Each has an entry in the list of what is to be known about them. */
const submit = <T>(path: string, request: object[], documents: UploadDocumentModel[]) =>
  read<T>(
    HttpService().uploadFormDataArrayFromJson(
      path,
      { json: { request }, blob: { doc: toArrayBuffer(documents) ?? [] } },
      { timeoutInMs: TU_IDV_HTTP_TIMEOUT },
    ),
  )

/** Saves applications and has identities checked. */
export const IdvService = () => ({
  /** A visitor's application. */
  async updateIdvApplication({
    previewContent,
    stepName = getCurrentRouteName(),
    ...session
  }: ApplicantSession & { previewContent: ApplicationContent; stepName?: string }) {
    const submitTime = new Date().toISOString()
    const request = {
      loanApplicationRequest: { ...(await toApplication(previewContent)), submitTime },
      ...session,
      skipCustomerIdForToken: 'yes',
      stepName,
      fcmToken: await getPushToken(),
    }
    return read<SavedApplication>(
      HttpService().uploadFormDataFromJson(applyIdv, { json: { request } }, { timeoutInMs: UPLOAD_IMAGE_HTTP_TIMEOUT }),
    )
  },
  /** An account holder's. */
  updateLoanApplication: async (request: { previewContent: ApplicationContent; stepName?: string }) =>
    read<SavedApplication>(
      HttpService().uploadFormData(applyLoanApplication, {
        ...(await toApplication(request.previewContent)),
        stepName: request.stepName,
      }),
    ),

  getAvailablePromoCode: () => HttpService().postJson<{ resultStatus?: boolean | string }>(getAvailablePromoCode, {}),
  validatePromoCode: (promoCode: string) => HttpService().postJson<PromoCodeResult>(verifyPromoCode, { promoCode }),

  submitIdDocument: (request: object[], documents: UploadDocumentModel[]) =>
    submit<CardAnswer | undefined>(idv.submitIDDocument, request, documents),
  submitSelfieDocument: (request: object[], documents: UploadDocumentModel[]) =>
    submit<SelfieAnswer | undefined>(idv.submitSelfieDocument, request, documents),
  /** Of a selfie that was refused while it was taken. */
  submitSelfieDocumentWithFailedReason: (
    request: object[],
    documents: UploadDocumentModel[],
    errorCode?: string | number,
  ) =>
    submit<SelfieAnswer | undefined>(
      idv.submitSelfieDocumentWithFailedReason,
      request.map(item => ({ ...item, errorCode })),
      documents,
    ),
  checkIdvResult: async (request: {
    /** Asks about the card alone. */
    service?: 'DA'
    ecoTrxId: string
    daCount: number
    msCount: number
    ocrToken?: string | null
  }) =>
    (
      await HttpService().postJson<IdvVerdicts | undefined>(idv.checkIdvResult, request, {
        timeoutInMs: TU_IDV_HTTP_TIMEOUT,
      })
    ).data,
  healthCheck: async () => (await HttpService().post<boolean>(idv.healthCheck)).data.data,

  /** Whether a link may open the identity check of a sent application once more. */
  authenticateRetakeIdv: (link: { referenceNo: string; token: string }) =>
    HttpService().post<RetakePermission | undefined>(authenticateRetakeIdvRequest, link, { silent: true }),
  exchangeRetakeIdvToken: (stage: { referenceNo: string; token: string }) =>
    HttpService().postJson<(RetakePermission & { tempJwtToken: string }) | undefined>(exchangeRetakeIdvToken, stage),
  async applyRetakeIdvLoanApplication({ retakeIdvApplicationRequest, ...body }: RetakeApplication) {
    const device = await DeviceInfoService().getApplicationDevice()
    const request = { ...body, retakeIdvApplicationRequest: { ...retakeIdvApplicationRequest, ...device } }
    return read<RetakePermission & { idvSessionId?: string | null }>(
      HttpService().uploadFormDataFromJson(
        applyRetakeIdv,
        { json: { request } },
        { timeoutInMs: UPLOAD_IMAGE_HTTP_TIMEOUT },
      ),
    )
  },
})

/** Whether identities can be checked just now. */
export async function isIdvHealthy() {
  try {
    return await IdvService().healthCheck()
  } catch (error) {
    captureErrorWithExtraData(error)
    return false
  }
}
