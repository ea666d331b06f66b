import { HttpService } from '@/core/gateway/httpService'
import { API_PATHS, fillPath } from '@/core/tables/paths'
import { STORAGES } from '@/core/tables/storageKeys'
import { DEFAULT_HTTP_TIMEOUT } from '@/core/tables/timeouts'
import type { LanguageCode } from '@/i18n/translator'
import { storage } from '@/platform/storage'
import { alertUpdate, compareVersion, type SysConfigEntry } from './appUpdate'

const { mobile } = API_PATHS

/** Banner key to image address, for each language */
export type MediaJson = { EN?: Record<string, string>; ZH_HK?: Record<string, string> }

const toContentLanguage = (language: LanguageCode) => (language === 'tc' ? 'zh_hk' : language)
const orNothing = <T>(request: Promise<T>) => request.catch((): undefined => undefined)

/** The calls to the lender's content service. None of them throws; a failed one answers nothing. */
export const CmsService = () => ({
  getHeaderVersion: () => orNothing(HttpService().post<string>(mobile.getCmsDataVersion)),
  getImagesByLangAndKey: (key: string, language: LanguageCode) =>
    orNothing(HttpService().get(fillPath(mobile.getMedia, { lang: toContentLanguage(language), key }))),
  /** The file as base64 text. This one answers with false when the file is empty, and with the error of a failure. */
  getMediaByLangAndKey: (language: LanguageCode, key: string) =>
    HttpService().getFile({
      url: fillPath(mobile.getMedia, { lang: toContentLanguage(language), key }),
      isGetMethod: true,
    }),
  getMediaJson: (keys: string | string[]) =>
    orNothing(
      HttpService().postJson<MediaJson>(
        mobile.getMediaJson,
        { photoRequest: [keys].flat() },
        { silent: true, timeoutInMs: DEFAULT_HTTP_TIMEOUT },
      ),
    ),
  getMediaBase64ByLang: (language: LanguageCode, keys: string | string[]) =>
    orNothing(
      HttpService().postJson(mobile.postMediaBase64WithLanguage, {
        photoRequest: [keys].flat(),
        language: toContentLanguage(language),
      }),
    ),
  getLanguageJson,
  getMediaVersion: () => orNothing(HttpService().post<Record<string, string>>(mobile.getMediaVersion)),
  checkAppversion: () =>
    orNothing(
      HttpService().postJson<SysConfigEntry[]>(
        mobile.common.getLatestAppVersion,
        {},
        { noAuth: true, timeoutInMs: DEFAULT_HTTP_TIMEOUT },
      ),
    ),
  compareVersion,
  alertUpdate,
})

async function getLanguageJson(language: LanguageCode) {
  try {
    const path = fillPath(mobile.getLanguageJson, { language: toContentLanguage(language) })
    return await HttpService().post<Record<string, string>>(path)
  } catch {
    await orNothing(restoreHeaderVersion())
  }
}

/** Makes the next start find new content at the gateway, so that it asks for the texts again. */
async function restoreHeaderVersion() {
  const previous = await storage.get(STORAGES.CMS_PREVIOUS_HEADER_VERSION)
  if (previous) await storage.set(STORAGES.CMS_HEADER_VERSION, previous)
}
