import { answerTo, documentFrom } from '@/core/gateway/answers'
import { captureErrorWithExtraData, HttpService } from '@/core/gateway/httpService'
import { anything, entriesOf, filled, optional, record, rowsOf, tableOf, text, words } from '@/core/shapes'
import { API_PATHS, fillPath } from '@/core/tables/paths'
import { STORAGES } from '@/core/tables/storageKeys'
import { DEFAULT_HTTP_TIMEOUT } from '@/core/tables/timeouts'
import type { LanguageCode } from '@/i18n/translator'
import { storage } from '@/platform/storage'
import { alertUpdate, compareVersion, type SysConfigEntry } from './appUpdate'

const { mobile } = API_PATHS

/** Banner key to image address, for each language */
export type MediaJson = { EN?: Record<string, string>; ZH_HK?: Record<string, string> }

const mediaJson = record<MediaJson>({ EN: optional(tableOf(text)), ZH_HK: optional(tableOf(text)) })
const versionRow = record<SysConfigEntry>({ key: text, val1: text, val2: text })

const toContentLanguage = (language: LanguageCode) => (language === 'tc' ? 'zh_hk' : language)
const pathOf = (language: LanguageCode, key: string) =>
  fillPath(mobile.getMedia, { lang: toContentLanguage(language), key })

/** The calls to the lender's content service. */
export const CmsService = () => ({
  getHeaderVersion: () => answerTo(HttpService().post(mobile.getCmsDataVersion), words),
  getImagesByLangAndKey: (key: string, language: LanguageCode) =>
    answerTo(HttpService().get(pathOf(language, key)), anything),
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
    ),
  getMediaBase64ByLang: (language: LanguageCode, keys: string | string[]) =>
    answerTo(
      HttpService().postJson(mobile.postMediaBase64WithLanguage, {
        photoRequest: [keys].flat(),
        language: toContentLanguage(language),
      }),
      entriesOf(text),
    ),
  getLanguageJson,
  getMediaVersion: () => answerTo(HttpService().post(mobile.getMediaVersion), filled(entriesOf(text))),
  checkAppversion: () =>
    answerTo(
      HttpService().postJson(
        mobile.common.getLatestAppVersion,
        {},
        { noAuth: true, timeoutInMs: DEFAULT_HTTP_TIMEOUT },
      ),
      rowsOf(versionRow),
    ),
  compareVersion,
  alertUpdate,
})

async function getLanguageJson(language: LanguageCode) {
  const path = fillPath(mobile.getLanguageJson, { language: toContentLanguage(language) })
  const answer = await answerTo(HttpService().post(path), filled(entriesOf(text)))
  if (answer.outcome !== 'good') await restoreHeaderVersion().catch(captureErrorWithExtraData)
  return answer
}

/** Makes the next start find new content at the gateway, so that it asks for the texts again. */
async function restoreHeaderVersion() {
  const previous = await storage.get(STORAGES.CMS_PREVIOUS_HEADER_VERSION)
  if (previous) await storage.set(STORAGES.CMS_HEADER_VERSION, previous)
}
