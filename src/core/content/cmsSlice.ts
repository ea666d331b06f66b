import { createSelector, createSlice, type PayloadAction } from '@reduxjs/toolkit'
import type { RequestOptions } from '@/core/gateway/types'
import type { LanguageCode } from '@/i18n/translator'

const bannerKeys = (name: string) => Array.from({ length: 10 }, (_, i) => `${name}_${i + 1}`)
const withEnding = (keys: string[], ending: string) => keys.map(key => key + ending)

const carouselKeys = bannerKeys('HOME_BANNER')
export const carouselImgKeys = withEnding(carouselKeys, '@JPG')
const repaymentCarouselKeys = bannerKeys('REPAYMENT_BANNER')
export const repaymentCarouselImgKeys = withEnding(repaymentCarouselKeys, '@JPG')

/** A banner. Without `src` it is a placeholder. */
export type CarouselItem = { key: string; src?: string; loading: boolean }
export type CarouselList = { en: CarouselItem[]; tc: CarouselItem[] }

export type CmsState = {
  /** The start-up sequence has ended. */
  initialized: boolean
  /** The alert about a required update was shown since the app started. */
  isUpdateTold: boolean
  loadingCarousel: boolean | null
  carouselList: CarouselList
  /** The lender's texts, by key. */
  languageJson: Record<string, string>
  /** The language of `languageJson`. After a change it differs from the app's language until the texts have loaded. */
  textsLanguage?: LanguageCode
  /** `getLanguageJson` is loading the texts. Null before the first request. A change of the language doesn't set it. */
  loadingLanguageJson: boolean | null
  mediaVersionList: Record<string, string>
  /** The files that were fetched in the app's language. Each record has one entry: media key and base64 text. */
  mediaList: Record<string, string>[]
  /** 0 to 100, for the splash screen */
  loadingProgress: number
  /**
   * Texts and banners are loaded from the gateway, because the cache was outdated or lacked some terms. Stays true
   * until the app ends, even if the cache is new by then.
   */
  resetCmsHeader: boolean
  /** The version of the newer content. It is stored on the phone once its texts are cached. */
  newHeaderVersion?: string
  repaymentCarouselList: CarouselList
  loadingRepaymentCarousel?: boolean
}

const placeholders = (keys: string[]): CarouselList => {
  const list = keys.map(key => ({ key, loading: true }))
  return { en: list, tc: list }
}

export const cmsState: CmsState = {
  initialized: false,
  isUpdateTold: false,
  loadingCarousel: null,
  carouselList: placeholders(carouselImgKeys),
  languageJson: {},
  loadingLanguageJson: null,
  mediaVersionList: {},
  mediaList: [],
  loadingProgress: 0,
  resetCmsHeader: false,
  repaymentCarouselList: placeholders(repaymentCarouselImgKeys),
}

const byKey = (a: CarouselItem, b: CarouselItem) => (a.key < b.key ? -1 : Number(a.key > b.key))

const mergeBanners = (list: CarouselItem[], news: CarouselItem[] = []) =>
  list.map(item => ({ ...item, ...news.find(({ key }) => key === item.key) })).sort(byKey)

const mergeCarousels = (list: CarouselList, news: Partial<CarouselList>): CarouselList => ({
  en: mergeBanners(list.en, news.en),
  tc: mergeBanners(list.tc, news.tc),
})

export const cmsSlice = createSlice({
  name: 'cms',
  initialState: cmsState,
  reducers: {
    initialCmsData() {},
    checkForNewContent() {},
    setInitialized(state, { payload }: PayloadAction<boolean>) {
      state.initialized = payload
    },
    setLoadingProgress(state, { payload }: PayloadAction<number>) {
      state.loadingProgress = payload
    },
    checkLatestAppVersion() {},
    setUpdateTold(state) {
      state.isUpdateTold = true
    },
    setResetCmsHeader(state, { payload }: PayloadAction<boolean>) {
      state.resetCmsHeader = payload
    },
    setNewHeaderVersion(state, { payload }: PayloadAction<string>) {
      state.newHeaderVersion = payload
    },

    initCmsCarousel() {},
    getMediaJson(state) {
      state.loadingCarousel = true
    },
    getMediaJsonSuccess(state, { payload }: PayloadAction<Partial<CarouselList>>) {
      state.carouselList = mergeCarousels(state.carouselList, payload)
      state.loadingCarousel = false
    },
    getMediaJsonFailure(state) {
      state.loadingCarousel = false
    },

    initCmsRepaymentCarousel() {},
    getRepaymentMediaJson(state) {
      state.loadingRepaymentCarousel = true
    },
    getRepaymentMediaJsonSuccess(state, { payload }: PayloadAction<Partial<CarouselList>>) {
      state.repaymentCarouselList = mergeCarousels(state.repaymentCarouselList, payload)
      state.loadingRepaymentCarousel = false
    },
    getRepaymentMediaJsonFailure(state) {
      state.loadingRepaymentCarousel = false
    },

    getLanguageJson(state, _options: PayloadAction<RequestOptions | undefined>) {
      state.loadingLanguageJson = true
    },
    getLanguageJsonSuccess: {
      prepare: (texts: Record<string, string>, language?: LanguageCode) => ({ payload: texts, meta: language }),
      reducer(state, { payload, meta }: PayloadAction<Record<string, string>, string, LanguageCode | undefined>) {
        state.languageJson = payload
        state.textsLanguage = meta
        state.loadingLanguageJson = false
      },
    },
    getLanguageJsonFailure(state) {
      state.loadingLanguageJson = false
    },

    getMediaVersion() {},
    getMediaVersionSuccess(state, { payload }: PayloadAction<Record<string, string>>) {
      state.mediaVersionList = payload
    },
    getMediaVersionFailure() {},

    getMediaFile(_state, _mediaKey: PayloadAction<string>) {},
    getFileFromCms(
      _state,
      _action: PayloadAction<{ mediaKey: string; onSuccess?: (content: string) => void; onFailure?: () => void }>,
    ) {},
    getMediaFileSuccess(state, { payload }: PayloadAction<Record<string, string>>) {
      state.mediaList.push(payload)
    },
    getMediaFileFailure() {},
    resetMediaList(state) {
      state.mediaList = []
    },
  },
  selectors: {
    dataInitialStatusSelector: state => state.initialized,
    isUpdateToldSelector: state => state.isUpdateTold,
    cmsListSelector: state => state.carouselList,
    carouselListSelector: createSelector(
      [(state: CmsState) => state.loadingCarousel, (state: CmsState) => state.carouselList],
      (loading, { en, tc }) => ({ loading, en, tc }),
    ),
    repaymentCarouselListSelector: createSelector(
      [(state: CmsState) => state.loadingRepaymentCarousel, (state: CmsState) => state.repaymentCarouselList],
      (loading, { en, tc }) => ({ loading, en, tc }),
    ),
    languageJsonSelector: state => state.languageJson,
    mediaListSelector: state => state.mediaList,
    loadingProgressSelector: state => state.loadingProgress,
    resetCmsHeaderSelector: state => state.resetCmsHeader,
    newHeaderVersionSelector: state => state.newHeaderVersion,
  },
})

export const {
  initialCmsData,
  checkForNewContent,
  setInitialized,
  setLoadingProgress,
  checkLatestAppVersion,
  setUpdateTold,
  setResetCmsHeader,
  setNewHeaderVersion,
  initCmsCarousel,
  getMediaJson,
  getMediaJsonSuccess,
  getMediaJsonFailure,
  initCmsRepaymentCarousel,
  getRepaymentMediaJson,
  getRepaymentMediaJsonSuccess,
  getRepaymentMediaJsonFailure,
  getLanguageJson,
  getLanguageJsonSuccess,
  getLanguageJsonFailure,
  getMediaVersion,
  getMediaVersionSuccess,
  getMediaVersionFailure,
  getMediaFile,
  getFileFromCms,
  getMediaFileSuccess,
  getMediaFileFailure,
  resetMediaList,
} = cmsSlice.actions

export const {
  dataInitialStatusSelector,
  isUpdateToldSelector,
  cmsListSelector,
  carouselListSelector,
  repaymentCarouselListSelector,
  languageJsonSelector,
  mediaListSelector,
  loadingProgressSelector,
  resetCmsHeaderSelector,
  newHeaderVersionSelector,
} = cmsSlice.selectors
