import { call, put, select } from 'typed-redux-saga'
import { callGateway, showFailure } from '@/core/callGateway'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { languageSelector } from '@/core/language/languageSlice'
import { fits, record, nonBlankText } from '@/core/shapes'
import { STORAGES } from '@/core/tables/storageKeys'
import type { LanguageCode } from '@/i18n/translator'
import type { Database } from '@/platform/database'
import { storage } from '@/platform/storage'
import { CmsService, type MediaJson } from './cmsService'
import {
  carouselImgKeys,
  getLanguageJsonFailure,
  getLanguageJsonSuccess,
  getMediaFileFailure,
  getMediaFileSuccess,
  getMediaJsonFailure,
  getMediaJsonSuccess,
  getMediaVersionFailure,
  getMediaVersionSuccess,
  getRepaymentMediaJsonFailure,
  getRepaymentMediaJsonSuccess,
  mediaListSelector,
  newHeaderVersionSelector,
  repaymentCarouselImgKeys,
  resetCmsHeaderSelector,
  type getFileFromCms,
  type getLanguageJson,
  type getMediaFile,
} from './cmsSlice'
import { readCache, readCachedJson, SQLiteService, writeCache, type CarouselImage } from './sqliteService'

const cache = SQLiteService()

const HOME = {
  keys: carouselImgKeys,
  read: cache.getCarouselImages,
  insert: cache.insertCarouselImages,
  success: getMediaJsonSuccess,
  failure: getMediaJsonFailure,
}
const REPAYMENT = {
  keys: repaymentCarouselImgKeys,
  read: cache.getRepaymentCarouselImages,
  insert: cache.insertRepaymentCarouselImages,
  success: getRepaymentMediaJsonSuccess,
  failure: getRepaymentMediaJsonFailure,
}
type Banners = typeof HOME | typeof REPAYMENT

/** Loads the banners of the home screen into the store, from the cache or the gateway. */
export const getMediaJsonList = () => loadBanners(HOME)
/** Loads the banners of the repayment screen into the store, from the cache or the gateway. */
export const getRepaymentMediaJsonList = () => loadBanners(REPAYMENT)
/** Loads only the first two banners of the home screen into the store, always from the gateway. */
export const initCarousel = () => loadFirstBanners(HOME)
/** Loads only the first two banners of the repayment screen into the store, always from the gateway. */
export const initRepaymentCarousel = () => loadFirstBanners(REPAYMENT)

function* loadBanners(banners: Banners) {
  const cached = yield* call(readCache<CarouselImage>, banners.read)
  const isOutdated = yield* select(resetCmsHeaderSelector)
  if (cached.length && !isOutdated) return yield* showBanners(banners, cached)
  const images = yield* fetchBanners(banners.keys)
  void writeCache(db => Promise.all(images.map(image => banners.insert(db, image))))
  yield* showBanners(banners, images)
}

function* loadFirstBanners(banners: Banners) {
  yield* showBanners(banners, yield* fetchBanners(banners.keys.slice(0, 2)))
}

function* fetchBanners(keys: string[]) {
  const answer = yield* callGateway(() => CmsService().getMediaJson(keys), { overlay: false })
  return answer.outcome === 'good' ? [...imagesIn('en', answer.data.EN), ...imagesIn('tc', answer.data.ZH_HK)] : []
}

const imagesIn = (lang: string, addresses: MediaJson['EN'] = {}): CarouselImage[] =>
  Object.entries(addresses).map(([key, src]) => ({ key, src, lang }))

function* showBanners({ success, failure }: Banners, images: CarouselImage[]) {
  const listIn = (language: string) =>
    images.filter(({ lang }) => lang === language).map(({ key, src }) => ({ key, src, loading: false }))
  yield* put(images.length ? success({ en: listIn('en'), tc: listIn('tc') }) : failure())
}

/**
 * Downloads the PDF with this media key from the lender's content, and adds it to `mediaList` in the store as base64
 * text. If `getMediaFile` is dispatched again before the download ends, the first PDF isn't stored. Shows an alert if
 * the HTTP request fails, but not if the lender refuses with status 200.
 */
export function* getMedia({ payload: mediaKey }: ReturnType<typeof getMediaFile>) {
  const answer = yield* callGateway(() => fetchFile(mediaKey), { overlay: false })
  yield* put(answer.outcome === 'good' ? getMediaFileSuccess({ [mediaKey]: answer.data }) : getMediaFileFailure())
}

/**
 * Passes a PDF of the lender's content to `onSuccess`, as base64 text. Downloads the PDF behind the loading overlay if
 * the store doesn't have it yet. If the download fails, shows an alert and calls `onFailure`. If `getFileFromCms` is
 * dispatched again meanwhile, calls neither function.
 */
export function* getFileFromCmsAction({ payload }: ReturnType<typeof getFileFromCms>) {
  const { mediaKey, onSuccess, onFailure } = payload
  const known = (yield* select(mediaListSelector)).find(file => file[mediaKey])?.[mediaKey]
  if (known && onSuccess) return onSuccess(known)
  const answer = yield* callGateway(() => fetchFile(mediaKey))
  if (answer.outcome !== 'good') {
    yield* put(getMediaFileFailure())
    showFailure(answer)
    return onFailure?.()
  }
  yield* put(getMediaFileSuccess({ [mediaKey]: answer.data }))
  onSuccess?.(answer.data)
}

/** Fetches a file in the app's language. Repeats the request if the language has changed meanwhile. */
function* fetchFile(mediaKey: string) {
  let language, answer
  do {
    language = yield* select(languageSelector)
    answer = yield* call(CmsService().getMediaByLangAndKey, language, mediaKey)
  } while (language !== (yield* select(languageSelector)))
  return answer
}

/**
 * Loads the lender's texts in the app's language into the store. Takes them from the cache or, if that is empty or
 * outdated, from the gateway. If the gateway fails, uses even outdated texts. `options` are those of the request, such
 * as `silent`.
 */
export function* getLangJson({ payload: options }: Partial<ReturnType<typeof getLanguageJson>> = {}) {
  const lang = yield* select(languageSelector)
  const cached = yield* call(readCachedTexts, lang)
  const isOutdated = yield* select(resetCmsHeaderSelector)
  const isKnown = cached && !isOutdated
  const answer = isKnown
    ? undefined
    : yield* callGateway(() => CmsService().getLanguageJson(lang, options), { overlay: false })
  const loaded = answer?.outcome === 'good' ? answer.data : undefined
  const isComplete = fits(withTermsOfUse, loaded)
  // Old texts are better than incomplete new ones, and those are better than none.
  const texts = isComplete ? loaded : (cached ?? loaded)

  // The language has changed, and its texts are already being loaded.
  if (lang !== (yield* select(languageSelector))) return
  yield* put(texts ? getLanguageJsonSuccess(texts, lang) : getLanguageJsonFailure())
  if (isComplete && loaded) yield* keepTexts(lang, loaded)
}

type Texts = Record<string, string>

/** Accepts texts that contain the terms of use. The first screen needs them, so other texts are never cached. */
const withTermsOfUse = record<Texts>({ APP_USAGE_TNC: nonBlankText })

const readCachedTexts = (lang: LanguageCode) => readCachedJson(db => cache.getLanguageJson(db, lang), withTermsOfUse)

/** Caches the texts, then stores their version. If the app ends in between, the next start loads the texts again. */
function* keepTexts(lang: LanguageCode, texts: Texts) {
  const language_json = JSON.stringify(texts)
  const isKept = yield* call(writeCache, (db: Database) => cache.insertLanguageJson(db, { lang, language_json }))
  const version = yield* select(newHeaderVersionSelector)
  if (!isKept || !version) return
  yield* call(() => storage.set(STORAGES.CMS_HEADER_VERSION, version).catch(captureErrorWithExtraData))
}

/**
 * Loads the version of each file in the lender's content into the store. Shows an alert if the HTTP request fails, but
 * not if the lender refuses with status 200.
 */
export function* getMediaVersionList() {
  const answer = yield* callGateway(CmsService().getMediaVersion, { overlay: false })
  yield* put(answer.outcome === 'good' ? getMediaVersionSuccess(answer.data) : getMediaVersionFailure())
}
