/*
 * Drives the content sagas through a store: a test starts one, dispatches an action and polls the
 * state until the saga has finished. `changeAnswers` replaces what the gateway returns, and has to
 * run before the dispatch that leads to the request. Banners outlive a store because they are
 * cached in the database, whereas files are looked up in the `mediaList` of the store itself.
 * Counting the requests therefore shows where the content came from.
 */
import { loadingSelector } from '@/core/appSlice'
import { changeLanguage } from '@/core/language/languageSlice'
import { store as app } from '@/core/store'
import {
  carouselListSelector,
  getFileFromCms,
  getMediaFile,
  getMediaJson,
  getRepaymentMediaJson,
  setResetCmsHeader,
} from './cmsSlice'
import { readCache, SQLiteService } from './sqliteService'
import { getCallsTo, eventually, goodAnswer, startContentSagas, changeAnswers } from './testing/gatewaySetup'

const KEY = 'TERMS_AND_CONDITIONS@PDF'
const cache = SQLiteService()
/**
 * Checks only how the text begins, so the tests don't depend on the rest of the file.
 */
const pdf = expect.stringMatching(/^JVBER/)

describe('banners', () => {
  // Keys of the banners that have an image. Entries without `src` are skipped, because the list
  // can hold banners that haven't loaded.
  const shown = (store: ReturnType<typeof startContentSagas>, language: 'en' | 'tc') =>
    carouselListSelector(store.getState())[language].flatMap(({ key, src }) => (src ? [key] : []))

  test('load from the gateway once, then from the cache until the content changes', async () => {
    const banners = { 'HOME_BANNER_1@JPG': '/one', 'HOME_BANNER_2@JPG': '/two', 'HOME_BANNER_3@JPG': '/three' }
    changeAnswers(goodAnswer({ EN: banners, ZH_HK: {} }), 'media/getMediaJson')
    const first = startContentSagas()
    first.dispatch(getMediaJson())
    expect(carouselListSelector(first.getState()).loading).toBe(true)
    await eventually(() => expect(carouselListSelector(first.getState()).loading).toBe(false))
    expect(shown(first, 'en')).toEqual(Object.keys(banners))
    expect(shown(first, 'tc')).toEqual([])
    expect(getCallsTo('getMediaJson')[0]?.body).toMatchObject({
      photoRequest: Array.from({ length: 10 }, (_, i) => `HOME_BANNER_${i + 1}@JPG`),
    })
    // The saga doesn't wait for the cache: it starts writing and shows the banners at once.
    // Without this wait, the second store could find an empty table and send a request of its own.
    await eventually(async () => expect(await readCache(cache.getCarouselImages)).toHaveLength(3))

    const second = startContentSagas()
    second.dispatch(getMediaJson())
    await eventually(() => expect(shown(second, 'en')).toEqual(Object.keys(banners)))
    expect(getCallsTo('getMediaJson')).toHaveLength(1)

    // Marks the cached rows as outdated. `loadBanners` then ignores them although the table still
    // has three, so the count of requests goes from 1 to 2.
    second.dispatch(setResetCmsHeader(true))
    second.dispatch(getMediaJson())
    await eventually(() => expect(getCallsTo('getMediaJson')).toHaveLength(2))
  })

  test('load for the home and the repayment screen in both languages', async () => {
    const store = startContentSagas()
    store.dispatch(getMediaJson())
    store.dispatch(getRepaymentMediaJson())
    await eventually(() => {
      expect(store.getState().cms).toMatchObject({ loadingCarousel: false, loadingRepaymentCarousel: false })
    })
    // Without this check, two empty lists would pass the comparison below.
    expect(shown(store, 'en')).not.toEqual([])
    expect(shown(store, 'tc')).toEqual(shown(store, 'en'))
    expect(store.getState().cms.repaymentCarouselList.tc.some(({ src }) => src)).toBe(true)
  })

  // With no images, `showBanners` dispatches the failure action, which has to end the loading just
  // as success does.
  test.each([
    ['fails', { status: 500 }],
    ['has none', goodAnswer({ EN: {}, ZH_HK: {} })],
    ['has other languages only', goodAnswer({ FR: { 'HOME_BANNER_1@JPG': '/un' } })],
    ['lacks a language', goodAnswer({ EN: null, ZH_HK: {} })],
    ['returns no data', goodAnswer(null)],
  ])('stop loading if the gateway %s', async (_case, change) => {
    changeAnswers(change, 'media/getMediaJson')
    const store = startContentSagas()
    store.dispatch(getMediaJson())
    await eventually(() => expect(carouselListSelector(store.getState()).loading).toBe(false))
    // The list keeps an entry for each of the ten requested keys, even though none was loaded.
    expect(carouselListSelector(store.getState()).en).toHaveLength(10)
  })
})

describe('a file with callbacks', () => {
  // The overlay is part of the app's own store, not of the store that the test starts.
  const isOverlayVisible = () => loadingSelector(app.getState())
  // Dispatches before it returns, so the caller can check the overlay right away. Resolves to the
  // text of the file or to 'failed', and stays pending if neither callback runs.
  const requestFile = (store: ReturnType<typeof startContentSagas>, mediaKey = KEY) =>
    new Promise(answer => {
      store.dispatch(getFileFromCms({ mediaKey, onSuccess: answer, onFailure: () => answer('failed') }))
    })

  test('is downloaded once, behind the loading overlay', async () => {
    const store = startContentSagas()
    const file = requestFile(store)
    expect(isOverlayVisible()).toBe(true)
    expect(await file).toEqual(pdf)
    expect(isOverlayVisible()).toBe(false)

    // Answered from `mediaList`, so the count of requests stays at 1.
    expect(await requestFile(store)).toEqual(pdf)
    expect(getCallsTo(`media/zh_hk/${KEY}`)).toHaveLength(1)
    expect(store.getState().cms.mediaList).toEqual([{ [KEY]: pdf }])
  })

  test.each([
    ['is unknown', { status: 404 }],
    ['is empty', { body: '' }],
    ['is a web page', { body: '<html></html>' }],
  ])('that %s calls onFailure', async (_case, change) => {
    changeAnswers(change, `media/zh_hk/${KEY}`)
    const store = startContentSagas()
    expect(await requestFile(store)).toBe('failed')
    expect(store.getState().cms.mediaList).toEqual([])
    expect(isOverlayVisible()).toBe(false)
  })

  test('is downloaded again if the language has changed meanwhile', async () => {
    const answer = changeAnswers({ held: true }, `media/zh_hk/${KEY}`)
    const store = startContentSagas()
    const file = requestFile(store)
    // The first request must be on its way before the language changes. Otherwise `fetchFile`
    // would read 'en' at once and have nothing to repeat.
    await eventually(() => expect(getCallsTo(`media/zh_hk/${KEY}`)).toHaveLength(1))
    store.dispatch(changeLanguage('en'))
    answer()
    await file
    expect(getCallsTo(`media/en/${KEY}`)).toHaveLength(1)
    // `fetchFile` drops the first answer and returns only the one in the new language, so a single
    // file is stored.
    expect(store.getState().cms.mediaList).toHaveLength(1)
  })
})

test('adds a file without callbacks to the store', async () => {
  const store = startContentSagas()
  store.dispatch(getMediaFile(KEY))
  await eventually(() => expect(store.getState().cms.mediaList).toEqual([{ [KEY]: pdf }]))
})
