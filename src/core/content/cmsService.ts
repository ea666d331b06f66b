import { answerTo, documentFrom } from '@/core/gateway/answers'
import { captureErrorWithExtraData, HttpService, type RequestOptions } from '@/core/gateway/httpService'
import { also, anything, entriesOf, filled, optional, record, rowsOf, text, words } from '@/core/shapes'
import { API_PATHS, fillPath } from '@/core/tables/paths'
import { STORAGES } from '@/core/tables/storageKeys'
import { DEFAULT_HTTP_TIMEOUT } from '@/core/tables/timeouts'
import type { LanguageCode } from '@/i18n/translator'
import { storage } from '@/platform/storage'
import { alertUpdate, compareVersion, type SysConfigEntry } from './appUpdate'

const { mobile } = API_PATHS

/** Banner key to image address, for each language */
export type MediaJson = { EN?: Record<string, string>; ZH_HK?: Record<string, string> }

const mediaJson = record<MediaJson>({ EN: optional(entriesOf(words)), ZH_HK: optional(entriesOf(words)) })
/** Texts by their keys. Why there are none comes in a table of texts, too. */
const texts = also(filled(entriesOf(text)), table => !('resultStatus' in table))
const versionRow = record<SysConfigEntry>({ key: text, val1: text, val2: text })

const toContentLanguage = (language: LanguageCode) => (language === 'tc' ? 'zh_hk' : language)
const pathOf = (language: LanguageCode, key: string) =>
  fillPath(mobile.getMedia, { lang: toContentLanguage(language), key })

/** The calls to the lender's content service. Content is good whatever stands around it. */
export const CmsService = () => ({
  getHeaderVersion: (options?: RequestOptions) =>
    answerTo(HttpService().post(mobile.getCmsDataVersion, undefined, options), words, 'data'),
  getImagesByLangAndKey: (key: string, language: LanguageCode) =>
    answerTo(HttpService().get(pathOf(language, key)), anything, 'data'),
  /** A document as base64 text. */
  getMediaByLangAndKey: (language: LanguageCode, key: string) =>
    documentFrom(HttpService().getFile({ url: pathOf(language, key), isGetMethod: true })),
  getMediaJson: (keys: string | string[]) =>
    answerTo(
      HttpService().postJson(
        mobile.getMediaJson,
        { photoRequest: [keys].flat() },
        { silent: true, timeoutInMs: DEFAULT_HTTP_TIMEOUT },
      ),
      mediaJson,
      'data',
    ),
  getMediaBase64ByLang: (language: LanguageCode, keys: string | string[]) =>
    answerTo(
      HttpService().postJson(mobile.postMediaBase64WithLanguage, {
        photoRequest: [keys].flat(),
        language: toContentLanguage(language),
      }),
      texts,
      'data',
    ),
  getLanguageJson,
  getMediaVersion: () => answerTo(HttpService().post(mobile.getMediaVersion), texts, 'data'),
  checkAppversion: (options?: RequestOptions) =>
    answerTo(
      HttpService().postJson(
        mobile.common.getLatestAppVersion,
        {},
        { noAuth: true, timeoutInMs: DEFAULT_HTTP_TIMEOUT, ...options },
      ),
      rowsOf(versionRow),
      'data',
    ),
  compareVersion,
  alertUpdate,
})

async function getLanguageJson(language: LanguageCode, options?: RequestOptions) {
  const path = fillPath(mobile.getLanguageJson, { language: toContentLanguage(language) })
  const answer = await answerTo(HttpService().post(path, undefined, options), texts, 'data')
  if (answer.outcome !== 'good') await restoreHeaderVersion().catch(captureErrorWithExtraData)
  return answer
}

/** Makes the next start find new content at the gateway, so that it asks for the texts again. */
async function restoreHeaderVersion() {
  const previous = await storage.get(STORAGES.CMS_PREVIOUS_HEADER_VERSION)
  if (previous) await storage.set(STORAGES.CMS_HEADER_VERSION, previous)
}
