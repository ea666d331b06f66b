import * as answers from '@/core/gateway/answers'
import {
  anything,
  either,
  numeric,
  nonEmpty,
  flag,
  optional,
  record,
  validItemsOf,
  text,
  fromGuard,
  nonBlankText,
} from '@/core/shapes'
import { cardTypes, languageMapper } from '@/core/tables/crossSell'
import { API_PATHS, fillPath } from '@/core/tables/paths'
import type { LanguageCode } from '@/i18n/translator'
import { CcHttpService, accessTokenReply } from './ccHttpService'
import type {
  BundleReport,
  CrossSellProductInfo,
  CrossSellRequest,
  CrossSellTerm,
  TermFile,
  WelcomeGift,
} from './crossSellSlice'

const { crossSell } = API_PATHS
const { post } = CcHttpService()

/** `CcHttpService` shows no messages, so no failure was shown yet. */
const toAnswer: typeof answers.toAnswer = async (...asked) => {
  const answer = await answers.toAnswer(...asked)
  return answer.outcome === 'good' ? answer : { ...answer, isShown: false }
}

type GiftRequest = {
  customerId: string
  accessToken: string | null
  promotionCode?: string
  language: LanguageCode
}
type Choice = Omit<CrossSellRequest, 'onSuccessCallback' | 'onFailureCallback'>

const productInfo = record<CrossSellProductInfo>({
  eligibleProducts: optional(validItemsOf(text)),
  ccPromoCodeEnabled: optional(flag),
  ccWelcomeGiftEnabled: optional(flag),
})
const gift = record<WelcomeGift>({
  id: nonBlankText,
  giftName: text,
  giftType: optional(text),
  image: optional(text),
  description: optional(text),
  disclaimer: optional(text),
})
const termWith = (name: 'tncNameEn' | 'tncNameTc') =>
  record<CrossSellTerm>({
    id: optional(nonBlankText),
    displayOrder: optional(numeric),
    tncNameEn: optional(nonBlankText),
    tncNameTc: optional(nonBlankText),
    translations: optional(validItemsOf(record<TermFile>({}))),
    [name]: nonBlankText,
  })
/** A name in one of the two languages is enough. */
const term = either(termWith('tncNameEn'), termWith('tncNameTc'))
const nothing = fromGuard((given): given is never[] => Array.isArray(given) && !given.length)

/** Sends the requests about the products that are offered in addition to a loan. */
export const CrossSellService = () => ({
  getCrossSellInfo: (formId: string, customerId: string) =>
    toAnswer(post(crossSell.getCrossSellInfo, { formId, customerId }), optional(productInfo), 'data'),
  getToken: () => toAnswer(post(crossSell.getToken), accessTokenReply, 'bare'),
  getWelcomeGifts: ({ customerId, accessToken, promotionCode, language }: GiftRequest) =>
    toAnswer(
      post(
        crossSell.getWelcomeGifts,
        {
          customerId,
          promotionCode,
          applicationTypeCode: cardTypes.PLATINUM_CARD,
          locale: languageMapper[language],
        },
        accessToken,
      ),
      validItemsOf(gift),
      'bare',
    ),
  /**
   * Requests the terms of the credit card or, with `type`, of a gift. The list may be empty. If it isn't, at least one
   * term must be valid, because the customer agrees to them.
   */
  getTerms: (customerId: string, token: string | null, type?: string) =>
    toAnswer(
      post(type ? fillPath(crossSell.getTermsByType, { type }) : crossSell.getTerms, { customerId }, token),
      either(nothing, nonEmpty(validItemsOf(term))),
      'bare',
    ),
  submitApplication: (choice: Choice) => toAnswer(post(crossSell.submitApplication, choice), anything, 'status'),
  syncBundleInfo: (report: BundleReport) => toAnswer(post(crossSell.syncBundleInfo, report), anything, 'bare'),
})
