import { toDocumentAnswer } from '@/core/gateway/answers'
import { HttpService } from '@/core/gateway/httpService'
import { API_PATHS, fillPath } from '@/core/tables/paths'
import { LOAN_OFFER_HTTP_TIMEOUT } from '@/core/tables/timeouts'
import type { LanguageCode } from '@/i18n/translator'
import { settings } from '@/platform/settings'

const { loanOffer, loanConfirmation } = API_PATHS.mobile

/** LOAN_AGREE: the loan agreement. ADDIT_LIC: the borrower's declaration. */
type AudioKey = 'LOAN_AGREE' | 'ADDIT_LIC'

type Recording = {
  /** True for a loan that was applied for online, false for a branch loan. */
  isSTL: boolean
  lang: LanguageCode
  referenceNumber?: string
  loanAccountNo?: string
  audioKey: AudioKey
}

/**
 * Resolves to the URL of an agreement's recording, and downloads nothing. The URL contains the loan's reference number
 * or, without one, the account number. `isSTL` is true for a loan that was applied for online, false for a branch loan.
 */
export async function getAudioByLoanType({ isSTL, lang, referenceNumber, loanAccountNo, audioKey }: Recording) {
  const template = isSTL ? loanOffer.loanOfferConfirmationAudio : loanConfirmation.getLoanConfirmationAudio
  const identifier = referenceNumber || loanAccountNo || ''
  return settings.host + fillPath(template, { lang: lang === 'tc' ? 'zh_hk' : lang, type: audioKey, identifier })
}

type AgreementRequest = {
  isSTL: boolean
  /** A failure shows no alert, except that the phone is offline. */
  silent?: boolean
  loanAccountNo?: string
  customerId?: string
  dob?: string
  mobile?: string

  // Only for online loans
  token?: string
  nonce?: string
  nonceCreateDate?: string
  netDisburseAmt?: number | string
  referenceNumber?: string
  requestType?: string

  // Only for branch loans
  tempJwtToken?: string
  countryCode?: string
}

/**
 * Downloads the agreement of a loan. Resolves to an `Answer`. If its `outcome` is `good`, its `data` is the PDF in
 * base64. `isSTL` is true for a loan that was applied for online, false for a branch loan. If the request fails, shows
 * an alert, but with `silent` only if the phone is offline. Without `silent`, pass each failure to `showFailure`, which
 * shows those that had no alert yet.
 */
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
