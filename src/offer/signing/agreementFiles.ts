import { toDocumentAnswer } from '@/core/gateway/answers'
import { HttpService } from '@/core/gateway/httpService'
import { API_PATHS, fillPath } from '@/core/tables/paths'
import { LOAN_OFFER_HTTP_TIMEOUT } from '@/core/tables/timeouts'
import type { LanguageCode } from '@/i18n/translator'
import { settings } from '@/platform/settings'

const { loanOffer, loanConfirmation } = API_PATHS.mobile

/** The recordings: the loan agreement, and the declaration that comes with some loans. */
type AudioKey = 'LOAN_AGREE' | 'ADDIT_LIC'

type Recording = {
  /** Whether the loan was applied for in the app. Others are confirmed from a link or at a branch. */
  isSTL: boolean
  lang: LanguageCode
  referenceNumber?: string
  loanAccountNo?: string
  audioKey: AudioKey
}

/** Where the player finds an agreement's recording. */
export async function getAudioByLoanType({ isSTL, lang, referenceNumber, loanAccountNo, audioKey }: Recording) {
  const template = isSTL ? loanOffer.loanOfferConfirmationAudio : loanConfirmation.getLoanConfirmationAudio
  const identifier = referenceNumber || loanAccountNo || ''
  return settings.host + fillPath(template, { lang: lang === 'tc' ? 'zh_hk' : lang, type: audioKey, identifier })
}

type AgreementRequest = {
  isSTL: boolean
  /** The customer hasn't asked for it, so a failure says nothing. */
  silent?: boolean
  loanAccountNo?: string
  customerId?: string
  dob?: string
  mobile?: string
  /** For a loan that was applied for in the app. */
  token?: string
  nonce?: string
  nonceCreateDate?: string
  netDisburseAmt?: number | string
  referenceNumber?: string
  requestType?: string
  /** For any other. */
  tempJwtToken?: string
  countryCode?: string
}

/** The agreement as a PDF document, in base64. */
export function getAgreementByLoanType({ isSTL, silent, ...details }: AgreementRequest) {
  const { loanAccountNo, customerId, dob, mobile, tempJwtToken, countryCode, ...application } = details
  const borrower = { loanAccountNo, customerId, dob, mobile }
  const request = isSTL
    ? {
        url: loanOffer.getConfirmationAgreement,
        body: { ...borrower, ...application },
        options: { noAuth: true, timeoutInMs: LOAN_OFFER_HTTP_TIMEOUT, silent },
      }
    : {
        url: loanConfirmation.getLoanAgreement,
        body: { ...borrower, tempJwtToken, countryCode },
        options: { noAuth: true, silent },
      }
  return toDocumentAnswer(HttpService().getFile(request))
}
