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
const pdf = expect.stringMatching(/^JVBER/)

describe('banners', () => {
  const shown = (store: ReturnType<typeof startContentSagas>, language: 'en' | 'tc') =>
    carouselListSelector(store.getState())[language].flatMap(({ key, src }) => (src ? [key] : []))

  test('come from the gateway once, then from the cache until the content changes', async () => {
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
    await eventually(async () => expect(await readCache(cache.getCarouselImages)).toHaveLength(3))

    const second = startContentSagas()
    second.dispatch(getMediaJson())
    await eventually(() => expect(shown(second, 'en')).toEqual(Object.keys(banners)))
    expect(getCallsTo('getMediaJson')).toHaveLength(1)

    second.dispatch(setResetCmsHeader(true))
    second.dispatch(getMediaJson())
    await eventually(() => expect(getCallsTo('getMediaJson')).toHaveLength(2))
  })

  test('of both kinds fill their lists in both languages', async () => {
    const store = startContentSagas()
    store.dispatch(getMediaJson())
    store.dispatch(getRepaymentMediaJson())
    await eventually(() => {
      expect(store.getState().cms).toMatchObject({ loadingCarousel: false, loadingRepaymentCarousel: false })
    })
    expect(shown(store, 'en')).not.toEqual([])
    expect(shown(store, 'tc')).toEqual(shown(store, 'en'))
    expect(store.getState().cms.repaymentCarouselList.tc.some(({ src }) => src)).toBe(true)
  })

  test.each([
    ['fails', { status: 500 }],
    ['has none', goodAnswer({ EN: {}, ZH_HK: {} })],
    ['speaks other languages only', goodAnswer({ FR: { 'HOME_BANNER_1@JPG': '/un' } })],
    ['has lost a language', goodAnswer({ EN: null, ZH_HK: {} })],
    ['says nothing', goodAnswer(null)],
  ])('never load for ever: the gateway %s', async (_case, change) => {
    changeAnswers(change, 'media/getMediaJson')
    const store = startContentSagas()
    store.dispatch(getMediaJson())
    await eventually(() => expect(carouselListSelector(store.getState()).loading).toBe(false))
    expect(carouselListSelector(store.getState()).en).toHaveLength(10)
  })
})

describe('a file with callbacks', () => {
  const isBusy = () => loadingSelector(app.getState())
  const ask = (store: ReturnType<typeof startContentSagas>, mediaKey = KEY) =>
    new Promise(answer => {
      store.dispatch(getFileFromCms({ mediaKey, onSuccess: answer, onFailure: () => answer('failed') }))
    })

  test('is fetched once, under the overlay', async () => {
    const store = startContentSagas()
    const file = ask(store)
    expect(isBusy()).toBe(true)
    expect(await file).toEqual(pdf)
    expect(isBusy()).toBe(false)

    expect(await ask(store)).toEqual(pdf)
    expect(getCallsTo(`media/zh_hk/${KEY}`)).toHaveLength(1)
    expect(store.getState().cms.mediaList).toEqual([{ [KEY]: pdf }])
  })

  test.each([
    ['is unknown', { status: 404 }],
    ['is empty', { body: '' }],
    ['is a web page', { body: '<html></html>' }],
  ])('that %s is told as a failure', async (_case, change) => {
    changeAnswers(change, `media/zh_hk/${KEY}`)
    const store = startContentSagas()
    expect(await ask(store)).toBe('failed')
    expect(store.getState().cms.mediaList).toEqual([])
    expect(isBusy()).toBe(false)
  })

  test('comes in the language that the user has turned to meanwhile', async () => {
    const answer = changeAnswers({ held: true }, `media/zh_hk/${KEY}`)
    const store = startContentSagas()
    const file = ask(store)
    await eventually(() => expect(getCallsTo(`media/zh_hk/${KEY}`)).toHaveLength(1))
    store.dispatch(changeLanguage('en'))
    answer()
    await file
    expect(getCallsTo(`media/en/${KEY}`)).toHaveLength(1)
    expect(store.getState().cms.mediaList).toHaveLength(1)
  })
})

test('a file without callbacks is kept for the viewer', async () => {
  const store = startContentSagas()
  store.dispatch(getMediaFile(KEY))
  await eventually(() => expect(store.getState().cms.mediaList).toEqual([{ [KEY]: pdf }]))
})
