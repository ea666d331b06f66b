import { call, put, select } from 'typed-redux-saga'
import { changeLoading } from '@/core/appSlice'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'
import { getMediaFromCms } from '@/core/helpers/mediaFile'
import { languageSelector } from '@/core/language/languageSlice'
import { fits, fittingEntries, optional, read, record, tableOf, text, words } from '@/core/shapes'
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
  type getMediaFile,
} from './cmsSlice'
import { answerOf } from './replies'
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
  try {
    const cached = yield* call(readCache<CarouselImage>, banners.read)
    const isOutdated = yield* select(resetCmsHeaderSelector)
    if (cached.length && !isOutdated) {
      yield* showBanners(banners, cached)
      return
    }
    const images = yield* fetchBanners(banners.keys)
    void writeCache(db => Promise.all(images.map(image => banners.insert(db, image))))
    yield* showBanners(banners, images)
  } catch (error) {
    captureErrorWithExtraData(error)
    yield* put(banners.failure())
  }
}

function* loadFirstBanners(banners: Banners) {
  try {
    yield* showBanners(banners, yield* fetchBanners(banners.keys.slice(0, 2)))
  } catch {
    yield* put(banners.failure())
  }
}

function* fetchBanners(keys: string[]) {
  const media = read(mediaJson, answerOf(yield* call(CmsService().getMediaJson, keys)))
  return media ? [...imagesIn('en', media.EN), ...imagesIn('tc', media.ZH_HK)] : []
}

const mediaJson = record<MediaJson>({ EN: optional(tableOf(text)), ZH_HK: optional(tableOf(text)) })

const imagesIn = (lang: string, addresses: MediaJson['EN'] = {}): CarouselImage[] =>
  Object.entries(addresses).map(([key, src]) => ({ key, src, lang }))

function* showBanners({ success, failure }: Banners, images: CarouselImage[]) {
  const listIn = (language: string) =>
    images.filter(({ lang }) => lang === language).map(({ key, src }) => ({ key, src, loading: false }))
  yield* put(images.length ? success({ en: listIn('en'), tc: listIn('tc') }) : failure())
}

export function* getMedia({ payload: mediaKey }: ReturnType<typeof getMediaFile>) {
  try {
    const content = yield* fetchFile(mediaKey)
    if (content) yield* put(getMediaFileSuccess({ [mediaKey]: content }))
    return content
  } catch (error) {
    captureErrorWithExtraData(error)
    yield* put(getMediaFileFailure())
  }
}

export function* getFileFromCmsAction({ payload }: ReturnType<typeof getFileFromCms>) {
  const { mediaKey, onSuccess, onFailure } = payload
  try {
    const known = (yield* select(mediaListSelector)).find(file => file[mediaKey])?.[mediaKey]
    if (known && onSuccess) {
      onSuccess(known)
      return
    }
    yield* put(changeLoading(true))
    const content = yield* fetchFile(mediaKey)
    if (content) yield* put(getMediaFileSuccess({ [mediaKey]: content }))
    yield* put(changeLoading(false))
    if (content) onSuccess?.(content)
    else onFailure?.()
  } catch (error) {
    captureErrorWithExtraData(error)
    yield* put(getMediaFileFailure())
    onFailure?.()
  } finally {
    yield* put(changeLoading(false))
  }
}

/** Asks again when the language has changed meanwhile: the user wants the file in the language of the screen. */
function* fetchFile(mediaKey: string) {
  let language, content
  do {
    language = yield* select(languageSelector)
    content = yield* call(getMediaFromCms, language, mediaKey)
  } while (language !== (yield* select(languageSelector)))
  return content
}

export function* getLangJson() {
  try {
    const lang = yield* select(languageSelector)
    const cached = yield* call(readCachedTexts, lang)
    const isOutdated = yield* select(resetCmsHeaderSelector)
    const reply = cached && !isOutdated ? undefined : yield* call(CmsService().getLanguageJson, lang)
    const news = fittingEntries(answerOf(reply), text)
    const isSound = fits(enoughToBegin, news)
    // Old texts are better than half of the new ones, and those are better than none.
    const texts = isSound ? news : (cached ?? news)

    // After a change of language the texts of the new one are on their way.
    if (lang !== (yield* select(languageSelector))) return
    yield* put(texts ? getLanguageJsonSuccess(texts) : getLanguageJsonFailure())
    if (isSound && news) yield* keepTexts(lang, news)
  } catch (error) {
    captureErrorWithExtraData(error)
    yield* put(getLanguageJsonFailure())
  }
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
  if (isKept && version) yield* call(storage.set, STORAGES.CMS_HEADER_VERSION, version)
}

export function* getMediaVersionList() {
  try {
    const versions = fittingEntries(answerOf(yield* call(CmsService().getMediaVersion)), text)
    if (versions) yield* put(getMediaVersionSuccess(versions))
  } catch {
    yield* put(getMediaVersionFailure())
  }
}
