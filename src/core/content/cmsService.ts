import { toAnswer, toDocumentAnswer } from '@/core/gateway/answers'
import { captureErrorWithExtraData, HttpService, type RequestOptions } from '@/core/gateway/httpService'
import {
  refine,
  anything,
  validEntriesOf,
  nonEmpty,
  optional,
  record,
  validItemsOf,
  text,
  nonBlankText,
} from '@/core/shapes'
import { API_PATHS, fillPath } from '@/core/tables/paths'
import { STORAGES } from '@/core/tables/storageKeys'
import { DEFAULT_HTTP_TIMEOUT } from '@/core/tables/timeouts'
import type { LanguageCode } from '@/i18n/translator'
import { storage } from '@/platform/storage'
import { alertUpdate, compareVersion, type SysConfigEntry } from './appUpdate'

const { mobile } = API_PATHS

/** Image URLs by banner key, for each language */
export type MediaJson = { EN?: Record<string, string>; ZH_HK?: Record<string, string> }

const mediaJson = record<MediaJson>({
  EN: optional(validEntriesOf(nonBlankText)),
  ZH_HK: optional(validEntriesOf(nonBlankText)),
})
/** Texts by key. A refusal has the same form, with a `resultStatus` in it. */
const texts = refine(nonEmpty(validEntriesOf(text)), table => !('resultStatus' in table))
const versionRow = record<SysConfigEntry>({ key: text, val1: text, val2: text })

const toContentLanguage = (language: LanguageCode) => (language === 'tc' ? 'zh_hk' : language)
const pathOf = (language: LanguageCode, key: string) =>
  fillPath(mobile.getMedia, { lang: toContentLanguage(language), key })

/** Requests to the lender's content service. Only the data decides whether an answer is good. */
export const CmsService = () => ({
  getHeaderVersion: (options?: RequestOptions) =>
    toAnswer(HttpService().post(mobile.getCmsDataVersion, undefined, options), nonBlankText, 'data'),
  getImagesByLangAndKey: (key: string, language: LanguageCode) =>
    toAnswer(HttpService().get(pathOf(language, key)), anything, 'data'),
  /** Returns a document as base64 text. */
  getMediaByLangAndKey: (language: LanguageCode, key: string) =>
    toDocumentAnswer(HttpService().getFile({ url: pathOf(language, key), isGetMethod: true })),
  getMediaJson: (keys: string | string[]) =>
    toAnswer(
      HttpService().postJson(
        mobile.getMediaJson,
        { photoRequest: [keys].flat() },
        { silent: true, timeoutInMs: DEFAULT_HTTP_TIMEOUT },
      ),
      mediaJson,
      'data',
    ),
  getMediaBase64ByLang: (language: LanguageCode, keys: string | string[]) =>
    toAnswer(
      HttpService().postJson(mobile.postMediaBase64WithLanguage, {
        photoRequest: [keys].flat(),
        language: toContentLanguage(language),
      }),
      texts,
      'data',
    ),
  getLanguageJson,
  getMediaVersion: () => toAnswer(HttpService().post(mobile.getMediaVersion), texts, 'data'),
  checkAppversion: (options?: RequestOptions) =>
    toAnswer(
      HttpService().postJson(
        mobile.common.getLatestAppVersion,
        {},
        { noAuth: true, timeoutInMs: DEFAULT_HTTP_TIMEOUT, ...options },
      ),
      validItemsOf(versionRow),
      'data',
    ),
  compareVersion,
  alertUpdate,
})

async function getLanguageJson(language: LanguageCode, options?: RequestOptions) {
  const path = fillPath(mobile.getLanguageJson, { language: toContentLanguage(language) })
  const answer = await toAnswer(HttpService().post(path, undefined, options), texts, 'data')
  if (answer.outcome !== 'good') await restoreHeaderVersion().catch(captureErrorWithExtraData)
  return answer
}

/**
 * Restores the stored version of the previous content. So the next start finds newer content and requests the texts
 * again.
 */
async function restoreHeaderVersion() {
  const previous = await storage.get(STORAGES.CMS_PREVIOUS_HEADER_VERSION)
  if (previous) await storage.set(STORAGES.CMS_HEADER_VERSION, previous)
}
