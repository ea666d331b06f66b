import { setTimeout as wait } from 'node:timers/promises'
import { changeLanguage } from '@/core/language/languageSlice'
import { getDistrictList } from '@/core/reference/districtSlice'
import { getBankList, getBranches } from '@/core/reference/optionSlice'
import { SQLITE_TABLE, STORAGES } from '@/core/tables/storageKeys'
import { links } from '@/platform/links'
import { showNativeAlert, type NativeAlert } from '@/platform/nativeAlert'
import { phone } from '@/platform/simulatedPhone'
import { settings } from '@/platform/settings'
import { storage } from '@/platform/storage'
import { initialCmsData, checkForNewContent } from './cmsSlice'
import { readCache, SQLiteService } from './sqliteService'
import {
  waitForAnswers,
  getCallsTo,
  eventually,
  gateway,
  goodAnswer,
  startContentSagas,
  changeAnswers,
} from './testing/gatewaySetup'

jest.mock('@/platform/nativeAlert', () => ({ showNativeAlert: jest.fn() }))
jest.mock('@/platform/links', () => ({ links: { canOpen: jest.fn(), open: jest.fn(), closeApp: jest.fn() } }))
const alerts = jest.mocked(showNativeAlert)
const lastAlert = () => alerts.mock.lastCall?.[0] as NativeAlert

const LISTS = ['common/districts', 'getOption', 'getAllBankModels', 'common/branches', 'nationalities']
const cache = SQLiteService()

beforeEach(() => {
  jest.clearAllMocks()
  phone.set({ device: 'ios-phone', appVersion: '3.16.1' })
})

/** Starts the app: the change to the stored language runs in parallel with the start-up sequence. */
function startApp() {
  const store = startContentSagas()
  const progress: number[] = []
  store.subscribe(() => {
    const { loadingProgress } = store.getState().cms
    if (loadingProgress !== (progress.at(-1) ?? 0)) progress.push(loadingProgress)
  })
  store.dispatch(changeLanguage('tc'))
  store.dispatch(initialCmsData())
  return { store, progress, ready: () => eventually(() => expect(store.getState().cms.initialized).toBe(true)) }
}

/** Starts the app once, and waits until its content is cached. */
async function startBefore() {
  await startApp().ready()
  // Once for the language, once for the new content
  await eventually(() => expect(getCallsTo('getzh_hkJson')).toHaveLength(2))
  await waitForAnswers()
  await eventually(async () => {
    for (const read of [cache.getDistricts, cache.getNationalities, cache.getLanguageJson]) {
      expect(await readCache(db => read(db, 'tc'))).toHaveLength(1)
    }
    expect(await storage.get(STORAGES.CMS_HEADER_VERSION)).toBeTruthy()
  })
  gateway.lender.calls.length = 0
}

test('loads everything once at the first start, and uses the cache at the second', async () => {
  const first = startApp()
  await first.ready()
  const { option, district } = first.store.getState()

  expect(first.progress).toEqual([35, 65, 80, 90, 95, 100])
  expect(Object.values(district.districtList).flat()).toHaveLength(18)
  const { industryList, occupationList, positionList, selfEmploymentList } = option
  expect([industryList, occupationList, positionList, selfEmploymentList]).not.toContainEqual([])
  expect(option.bankList.at(-1)).toEqual({ bankCode: 'other', bankDesc: '', bankName: '其他', swiftCode: '' })
  expect(option.branches.en[0]).toMatchObject({ phone: '0000 0001', openingHours: { weekend: '9:00am - 1:00pm' } })
  expect(option.nationalities).toContainEqual(expect.objectContaining({ value: 'OTH' }))
  await eventually(() => expect(first.store.getState().cms.languageJson).toHaveProperty('APP_USAGE_TNC'))
  expect(LISTS.map(path => getCallsTo(path).length)).toEqual([1, 1, 1, 1, 1])

  expect(await storage.get(STORAGES.APP_VERSION)).toBe('3.16.1')
  const { contentVersion } = gateway.lender.settings
  await eventually(async () => expect(await storage.get(STORAGES.CMS_HEADER_VERSION)).toBe(contentVersion))
  expect(await storage.get(STORAGES.CMS_PREVIOUS_HEADER_VERSION)).toBe('N/A')
  await eventually(async () => expect(await readCache(cache.getNationalities)).toHaveLength(1))
  gateway.lender.calls.length = 0

  const second = startApp()
  await second.ready()
  await eventually(() => expect(second.store.getState().cms.languageJson).toHaveProperty('APP_USAGE_TNC'))
  expect(second.store.getState().district).toEqual(district)
  expect(second.store.getState().option).toEqual(option)
  expect(second.store.getState().cms.resetCmsHeader).toBe(false)
  expect([...LISTS, 'getzh_hkJson'].map(path => getCallsTo(path).length)).toEqual([0, 1, 1, 1, 0, 0])
})

test('replaces the texts and clears the banners when the gateway has new content', async () => {
  await startBefore()
  const db = await cache.getDBConnection()
  await cache.insertCarouselImages(db, { key: 'HOME_BANNER_1@JPG', src: '/old', lang: 'en' })
  gateway.lender.changeSettings({ contentVersion: 'new', texts: { en: {}, zh_hk: { APP_USAGE_TNC: '新條款' } } })

  const { store } = startApp()
  await eventually(() => expect(store.getState().cms.languageJson.APP_USAGE_TNC).toBe('新條款'))
  expect(store.getState().cms.resetCmsHeader).toBe(true)
  expect(await cache.getCarouselImages(db)).toEqual([])
  expect(await storage.get(STORAGES.CMS_HEADER_VERSION)).toBe('new')
})

test('shows new texts even if the storage of the phone is full', async () => {
  await startBefore()
  gateway.lender.changeSettings({ contentVersion: 'new', texts: { en: {}, zh_hk: { APP_USAGE_TNC: '新條款' } } })
  phone.set({ isStorageFull: true })
  const { store } = startApp()
  await eventually(() => expect(store.getState().cms.languageJson.APP_USAGE_TNC).toBe('新條款'))
})

test.each([
  ['fail to load', { status: 500 }],
  ['lack the terms of use', goodAnswer({ INFORMATION_DISCLAIMER: 'New' })],
])('requests new texts that %s again at the next start', async (_case, change) => {
  await startBefore()
  gateway.lender.changeSettings({ contentVersion: 'new', texts: { en: {}, zh_hk: { APP_USAGE_TNC: '新條款' } } })
  changeAnswers(change, 'media/getzh_hkJson')
  const { store, ready } = startApp()
  await ready()
  await eventually(() => expect(getCallsTo('getzh_hkJson')).toHaveLength(1))
  await waitForAnswers()
  expect(store.getState().cms.languageJson.APP_USAGE_TNC?.length).toBeGreaterThan(100)

  gateway.lender.switches.length = 0
  const next = startApp()
  await eventually(() => expect(next.store.getState().cms.languageJson.APP_USAGE_TNC).toBe('新條款'))
  await eventually(async () => expect(await storage.get(STORAGES.CMS_HEADER_VERSION)).toBe('new'))
})

test('loads new texts at the next start if the app ends while they load', async () => {
  await startBefore()
  gateway.lender.changeSettings({ contentVersion: 'new', texts: { en: {}, zh_hk: { APP_USAGE_TNC: '新條款' } } })
  const answer = changeAnswers({ held: true, times: 1 }, 'media/getzh_hkJson')
  await startApp().ready()
  await eventually(() => expect(getCallsTo('getzh_hkJson')).toHaveLength(1))

  const { store } = startApp()
  answer()
  await eventually(() => expect(store.getState().cms.languageJson.APP_USAGE_TNC).toBe('新條款'))
})

describe('an invalid response', () => {
  const district = {
    areaCode: 'HK',
    districtCode: 'WCH',
    districtDescriptionEng: 'Wan Chai',
    districtDescriptionChi: '灣仔',
  }
  const person = { value: 'HKG', nameEn: 'Hong Kong', nameTc: '香港' }

  test.each([
    ['with invalid rows only', [{}], [null], {}, [0, 0, undefined]],
    ['with some invalid rows', [district, {}], [null, person], { OTHER: 'text', WRONG: {} }, [1, 1, 'text']],
  ])('is not cached: %s', async (_case, districts, nationalities, texts, usable) => {
    changeAnswers(goodAnswer(districts), 'api/v2/common/districts')
    changeAnswers(goodAnswer(nationalities), 'api/common/nationalities')
    changeAnswers(goodAnswer(texts), 'media/getzh_hkJson')
    const { store, ready } = startApp()
    await ready()
    await waitForAnswers()
    await eventually(() => expect(store.getState().cms.loadingLanguageJson).toBe(false))
    const { district: areas, option, cms } = store.getState()
    expect([
      Object.values(areas.districtList).flat().length,
      option.nationalities.length,
      cms.languageJson.OTHER,
    ]).toEqual(usable)

    gateway.lender.switches.length = 0
    const next = startApp().store
    await eventually(() => expect(Object.values(next.getState().district.districtList).flat()).toHaveLength(18))
    await eventually(() => expect(next.getState().option.nationalities.length).toBeGreaterThan(100))
    await eventually(() => expect(next.getState().cms.languageJson).toHaveProperty('APP_USAGE_TNC'))
  })
})

test('shows a country that lacks optional fields, and loads the list again with new content', async () => {
  const country = { value: 'NPL', nameEn: 'Nepal', nameTc: '尼泊爾' }
  changeAnswers(goodAnswer([{ ...country, nameSc: null, displayOrder: null }]), 'api/common/nationalities')
  await startBefore()
  gateway.lender.switches.length = 0
  const { store, ready } = startApp()
  await ready()
  expect(store.getState().option.nationalities).toEqual([country])

  gateway.lender.changeSettings({ contentVersion: 'new' })
  await startApp().ready()
  await eventually(async () => expect(await storage.get(STORAGES.CMS_HEADER_VERSION)).toBe('new'))
  const next = startApp().store
  await eventually(() => expect(next.getState().option.nationalities.length).toBeGreaterThan(100))
})

test.each([[{ en: [], tc: [] }], [{}], [{ en: [{ name: 'Central', address: '1 Road' }] }]])(
  'records that branches are missing in a language, and loads them again: %j',
  async branches => {
    changeAnswers(goodAnswer(branches), 'api/v2/common/branches')
    const { store, ready } = startApp()
    await ready()
    await eventually(() => expect(store.getState().option.areBranchesMissing).toBe(true))
    gateway.lender.switches.length = 0
    store.dispatch(getBranches())
    await eventually(() => expect(store.getState().option.branches.tc).not.toEqual([]))
    expect(store.getState().option.areBranchesMissing).toBe(false)
  },
)

test('loads no content again after an update of the app alone', async () => {
  await startBefore()
  phone.set({ appVersion: '3.17.0' })
  const { store, ready } = startApp()
  await ready()
  expect(await storage.get(STORAGES.APP_VERSION)).toBe('3.17.0')
  expect(store.getState().cms.resetCmsHeader).toBe(false)
})

test.each([
  ['returns an error', { status: 500 }],
  ['returns a web page', { body: '<html></html>' }],
  ['returns an empty body', { body: '' }],
  ['returns no data', { body: { status: { status: 500 }, data: null } }],
])('opens the app even if the gateway %s', async (_case, change) => {
  changeAnswers(change, '*')
  const { store, progress, ready } = startApp()
  await ready()
  expect(progress).toEqual([35, 65, 80, 90, 95, 100])

  // Screens request the missing lists again when they need them.
  gateway.lender.switches.length = 0
  store.dispatch(getDistrictList())
  store.dispatch(getBankList())
  await eventually(() => expect(Object.keys(store.getState().district.districtList)).toHaveLength(3))
  await eventually(() => expect(store.getState().option.bankList).not.toEqual([]))
})

test('opens the app even if the gateway can not be reached', async () => {
  const { host } = settings
  settings.host = 'http://127.0.0.1:1'
  const { progress, ready } = startApp()
  await ready()
  expect(progress).toEqual([35, 65, 80, 90, 95, 100])
  settings.host = host
})

test('starts with the cached texts if the version of the content fails to load', async () => {
  await startBefore()
  changeAnswers({ status: 503 }, 'media/getCmsDataVersion')
  const { store, ready } = startApp()
  await ready()
  await eventually(() => expect(store.getState().cms.languageJson).toHaveProperty('APP_USAGE_TNC'))
  expect(getCallsTo('getzh_hkJson')).toEqual([])
})

test.each([
  ['damaged', '{"NT":[', '[]', ''],
  ['filled with invalid rows by an older version', '{"undefined":[{}]}', '[null]', '{"OTHER":"text"}'],
])('replaces a cache that was %s', async (_case, list, nationalities, language_json) => {
  await startBefore()
  const db = await cache.getDBConnection()
  await cache.insertDistricts(db, { list })
  await cache.insertNationalities(db, { list: nationalities })
  await cache.insertLanguageJson(db, { lang: 'tc', language_json })

  const { store, ready } = startApp()
  await ready()
  await eventually(() => expect(store.getState().cms.languageJson).toHaveProperty('APP_USAGE_TNC'))
  expect(store.getState().district.districtList).toHaveProperty('NT')
  expect(store.getState().option.nationalities).not.toEqual([])
  await eventually(async () => {
    const rows = [await cache.getDistricts(db), await cache.getNationalities(db), await cache.getLanguageJson(db, 'tc')]
    for (const [row] of rows) expect(row?.value.length).toBeGreaterThan(100)
  })
})

test('starts without the cache if it can not be read', async () => {
  const db = await cache.getDBConnection()
  for (const table of Object.values(SQLITE_TABLE)) await cache.deleteTable(db, table)
  const { store, ready } = startApp()
  await ready()
  await eventually(() => expect(store.getState().cms.languageJson).toHaveProperty('APP_USAGE_TNC'))
  expect(store.getState().district.districtList).toHaveProperty('NT')
  await cache.initializeDatabases(db)
})

describe('a required update', () => {
  beforeEach(() => {
    gateway.lender.changeSettings({ minimumAppVersion: '3.16.2' })
  })

  test('shows an alert at once, which opens the store and closes the app', async () => {
    jest.mocked(links.canOpen).mockResolvedValue(true)
    const { store } = startApp()
    await eventually(() => expect(alerts).toHaveBeenCalled())
    expect(lastAlert()).toMatchObject({ title: '', message: expect.stringMatching(/更新.* 3\.16\.2$/), button: '確認' })
    expect(getCallsTo('getLatestAppVersion')).toHaveLength(1)

    lastAlert().onPress?.()
    await eventually(() => expect(links.closeApp).toHaveBeenCalled())
    expect(links.open).toHaveBeenCalledWith('itms-apps://apps.apple.com/app/id0000000001')
    expect(store.getState().cms).toMatchObject({ initialized: false, loadingProgress: 0 })
    expect([...getCallsTo('getOption'), ...getCallsTo('districts'), ...getCallsTo('getCmsDataVersion')]).toEqual([])
  })

  test.each([
    ['is missing', () => jest.mocked(links.canOpen).mockResolvedValue(false)],
    ['fails to open', () => jest.mocked(links.open).mockRejectedValueOnce(new Error())],
  ])('shows the alert again when the store %s', async (_case, fail) => {
    phone.set({ device: 'android-phone' })
    jest.mocked(links.canOpen).mockResolvedValue(true)
    fail()
    startApp()
    await eventually(() => expect(alerts).toHaveBeenCalledTimes(1))
    lastAlert().onPress?.()
    await eventually(() => expect(alerts).toHaveBeenCalledTimes(2))
    expect(links.closeApp).not.toHaveBeenCalled()

    jest.mocked(links.canOpen).mockResolvedValue(true)
    lastAlert().onPress?.()
    await eventually(() => expect(links.open).toHaveBeenLastCalledWith('market://details?id=hk.orvane.tallyra'))
    await eventually(() => expect(links.closeApp).toHaveBeenCalled())
  })

  test('shows no second alert when the app returns to the foreground during the start', async () => {
    const { store } = startApp()
    await eventually(() => expect(alerts).toHaveBeenCalled())
    store.dispatch(checkForNewContent())
    await wait(50)
    expect(alerts).toHaveBeenCalledTimes(1)
  })

  test('shows one alert when the app returns to the foreground several times', async () => {
    gateway.lender.changeSettings({ minimumAppVersion: '1.0.0' })
    const { store, ready } = startApp()
    await ready()
    gateway.lender.changeSettings({ minimumAppVersion: '3.16.2' })
    for (let visits = 0; visits < 3; visits++) {
      store.dispatch(checkForNewContent())
      await eventually(() => expect(alerts).toHaveBeenCalled())
      await wait(50)
    }
    expect(alerts).toHaveBeenCalledTimes(1)
  })

  test('shows the message of the app when the gateway sends none', async () => {
    const rows = [{ key: 'MIN_MOBILEAPP_VERSION_IOS', val1: '4.0.0', val2: '1' }]
    changeAnswers(goodAnswer(rows), 'api/common/getLatestAppVersion')
    startApp()
    await eventually(() => expect(lastAlert()?.message).toBe('請更新應用程式以繼續使用。最低版本： 4.0.0'))
  })
})
