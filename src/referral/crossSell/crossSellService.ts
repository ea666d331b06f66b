import * as answers from '@/core/gateway/answers'
import { anything, either, figure, filled, flag, optional, record, rowsOf, text, when, words } from '@/core/shapes'
import { cardTypes, languageMapper } from '@/core/tables/crossSell'
import { API_PATHS, fillPath } from '@/core/tables/paths'
import type { LanguageCode } from '@/i18n/translator'
import { CcHttpService, productToken } from './ccHttpService'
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

/** This client tells the customer nothing. */
const answerTo: typeof answers.answerTo = async (...asked) => {
  const answer = await answers.answerTo(...asked)
  return answer.outcome === 'good' ? answer : { ...answer, isTold: false }
}

type GiftRequest = {
  customerId: string
  accessToken: string | null
  promotionCode?: string
  language: LanguageCode
}
type Choice = Omit<CrossSellRequest, 'onSuccessCallback' | 'onFailureCallback'>

const productInfo = record<CrossSellProductInfo>({
  eligibleProducts: optional(rowsOf(text)),
  ccPromoCodeEnabled: optional(flag),
  ccWelcomeGiftEnabled: optional(flag),
})
const gift = record<WelcomeGift>({
  id: words,
  giftName: text,
  giftType: optional(text),
  image: optional(text),
  description: optional(text),
  disclaimer: optional(text),
})
const termWith = (name: 'tncNameEn' | 'tncNameTc') =>
  record<CrossSellTerm>({
    id: optional(words),
    displayOrder: optional(figure),
    tncNameEn: optional(words),
    tncNameTc: optional(words),
    translations: optional(rowsOf(record<TermFile>({}))),
    [name]: words,
  })
/** A name in one language will do. */
const term = either(termWith('tncNameEn'), termWith('tncNameTc'))
const nothing = when((given): given is never[] => Array.isArray(given) && !given.length)

/** The lender's side of what is offered beside a loan. */
export const CrossSellService = () => ({
  getCrossSellInfo: (formId: string, customerId: string) =>
    answerTo(post(crossSell.getCrossSellInfo, { formId, customerId }), optional(productInfo), 'data'),
  getToken: () => answerTo(post(crossSell.getToken), productToken, 'bare'),
  getWelcomeGifts: ({ customerId, accessToken, promotionCode, language }: GiftRequest) =>
    answerTo(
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
      rowsOf(gift),
      'bare',
    ),
  /** The customer agrees to them: where there are any, something must be left to read. */
  getTerms: (customerId: string, token: string | null, type?: string) =>
    answerTo(
      post(type ? fillPath(crossSell.getTermsByType, { type }) : crossSell.getTerms, { customerId }, token),
      either(nothing, filled(rowsOf(term))),
      'bare',
    ),
  submitApplication: (choice: Choice) => answerTo(post(crossSell.submitApplication, choice), anything, 'status'),
  syncBundleInfo: (report: BundleReport) => answerTo(post(crossSell.syncBundleInfo, report), anything, 'bare'),
})
