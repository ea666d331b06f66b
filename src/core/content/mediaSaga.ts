import { call, put, select } from 'typed-redux-saga'
import { ask, tellWhy } from '@/core/ask'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { languageSelector } from '@/core/language/languageSlice'
import { fits, record, words } from '@/core/shapes'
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

export const getMediaJsonList = () => loadBanners(HOME)
export const getRepaymentMediaJsonList = () => loadBanners(REPAYMENT)
export const initCarousel = () => loadFirstBanners(HOME)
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
  const answer = yield* ask(() => CmsService().getMediaJson(keys), { overlay: false })
  return answer.outcome === 'good' ? [...imagesIn('en', answer.data.EN), ...imagesIn('tc', answer.data.ZH_HK)] : []
}

const imagesIn = (lang: string, addresses: MediaJson['EN'] = {}): CarouselImage[] =>
  Object.entries(addresses).map(([key, src]) => ({ key, src, lang }))

function* showBanners({ success, failure }: Banners, images: CarouselImage[]) {
  const listIn = (language: string) =>
    images.filter(({ lang }) => lang === language).map(({ key, src }) => ({ key, src, loading: false }))
  yield* put(images.length ? success({ en: listIn('en'), tc: listIn('tc') }) : failure())
}

export function* getMedia({ payload: mediaKey }: ReturnType<typeof getMediaFile>) {
  const answer = yield* ask(() => fetchFile(mediaKey), { overlay: false })
  yield* put(answer.outcome === 'good' ? getMediaFileSuccess({ [mediaKey]: answer.data }) : getMediaFileFailure())
}

export function* getFileFromCmsAction({ payload }: ReturnType<typeof getFileFromCms>) {
  const { mediaKey, onSuccess, onFailure } = payload
  const known = (yield* select(mediaListSelector)).find(file => file[mediaKey])?.[mediaKey]
  if (known && onSuccess) return onSuccess(known)
  const answer = yield* ask(() => fetchFile(mediaKey))
  if (answer.outcome !== 'good') {
    yield* put(getMediaFileFailure())
    tellWhy(answer)
    return onFailure?.()
  }
  yield* put(getMediaFileSuccess({ [mediaKey]: answer.data }))
  onSuccess?.(answer.data)
}

/** Asks again when the language has changed meanwhile: the user wants the file in the language of the screen. */
function* fetchFile(mediaKey: string) {
  let language, answer
  do {
    language = yield* select(languageSelector)
    answer = yield* call(CmsService().getMediaByLangAndKey, language, mediaKey)
  } while (language !== (yield* select(languageSelector)))
  return answer
}

export function* getLangJson({ payload: options }: Partial<ReturnType<typeof getLanguageJson>> = {}) {
  const lang = yield* select(languageSelector)
  const cached = yield* call(readCachedTexts, lang)
  const isOutdated = yield* select(resetCmsHeaderSelector)
  const isKnown = cached && !isOutdated
  const answer = isKnown ? undefined : yield* ask(() => CmsService().getLanguageJson(lang, options), { overlay: false })
  const news = answer?.outcome === 'good' ? answer.data : undefined
  const isSound = fits(enoughToBegin, news)
  // Old texts are better than half of the new ones, and those are better than none.
  const texts = isSound ? news : (cached ?? news)

  // After a change of language the texts of the new one are on their way.
  if (lang !== (yield* select(languageSelector))) return
  yield* put(texts ? getLanguageJsonSuccess(texts, lang) : getLanguageJsonFailure())
  if (isSound && news) yield* keepTexts(lang, news)
}

type Texts = Record<string, string>

/** Nobody gets past the first screen without the terms of use. Texts that lack them are never kept. */
const enoughToBegin = record<Texts>({ APP_USAGE_TNC: words })

const readCachedTexts = (lang: LanguageCode) => readCachedJson(db => cache.getLanguageJson(db, lang), enoughToBegin)

/** The version comes last: a start that is broken off before it leaves the next one to ask again. */
function* keepTexts(lang: LanguageCode, texts: Texts) {
  const language_json = JSON.stringify(texts)
  const isKept = yield* call(writeCache, (db: Database) => cache.insertLanguageJson(db, { lang, language_json }))
  const version = yield* select(newHeaderVersionSelector)
  if (!isKept || !version) return
  yield* call(() => storage.set(STORAGES.CMS_HEADER_VERSION, version).catch(captureErrorWithExtraData))
}

export function* getMediaVersionList() {
  const answer = yield* ask(CmsService().getMediaVersion, { overlay: false })
  yield* put(answer.outcome === 'good' ? getMediaVersionSuccess(answer.data) : getMediaVersionFailure())
}
