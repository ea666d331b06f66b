import type { ApiResponse } from '@/core/gateway/httpService'
import { API_PATHS, fillPath } from '@/core/tables/paths'
import type { LanguageCode } from '@/i18n/translator'
import { CcHttpService } from './ccHttpService'
import { cardTypes, languageMapper } from '@/core/tables/crossSell'
import type { BundleReport, CrossSellProductInfo, CrossSellRequest, CrossSellTerm, WelcomeGift } from './crossSellSlice'

const { crossSell } = API_PATHS
const { post } = CcHttpService()

type GiftRequest = {
  customerId: string
  accessToken: string | null
  promotionCode?: string
  language: LanguageCode
}
type Choice = Omit<CrossSellRequest, 'onSuccessCallback' | 'onFailureCallback'>

/** The lender's side of what is offered beside a loan. */
export const CrossSellService = () => ({
  getCrossSellInfo: (formId: string, customerId: string) =>
    post<ApiResponse<CrossSellProductInfo | null> | ''>(crossSell.getCrossSellInfo, { formId, customerId }),
  getToken: () => post<{ accessToken: string }>(crossSell.getToken),
  getWelcomeGifts: ({ customerId, accessToken, promotionCode, language }: GiftRequest) =>
    post<WelcomeGift[]>(
      crossSell.getWelcomeGifts,
      {
        customerId,
        promotionCode,
        applicationTypeCode: cardTypes.PLATINUM_CARD,
        locale: languageMapper[language],
      },
      accessToken,
    ),
  getTerms: (customerId: string, token: string | null, type?: string) =>
    post<CrossSellTerm[]>(
      type ? fillPath(crossSell.getTermsByType, { type }) : crossSell.getTerms,
      { customerId },
      token,
    ),
  submitApplication: (choice: Choice) =>
    post<ApiResponse<{ resultStatus?: string } | null>>(crossSell.submitApplication, choice),
  syncBundleInfo: (report: BundleReport) => post(crossSell.syncBundleInfo, report),
})
