import { call, delay, fork, join, put, race, select } from 'typed-redux-saga'
import { ask } from '@/core/ask'
import { captureErrorWithExtraData, type RequestOptions } from '@/core/gateway/httpService'
import {
  getAllBankModels,
  getBranchesAction,
  getHkDistrictList,
  getNationalitiesAction,
  getOccupationOption,
} from '@/core/reference/referenceSaga'
import { STORAGES } from '@/core/tables/storageKeys'
import { onLatest } from '@/core/workflow'
import { device } from '@/platform/device'
import { storage } from '@/platform/storage'
import { requiredUpdate } from './appUpdate'
import { CmsService } from './cmsService'
import {
  checkLatestAppVersion,
  cmsListSelector,
  getFileFromCms,
  getLanguageJson,
  getMediaFile,
  getMediaJson,
  getMediaVersion,
  getRepaymentMediaJson,
  initCmsCarousel,
  initCmsRepaymentCarousel,
  initialCmsData,
  isUpdateToldSelector,
  lookForNewContent,
  setInitialized,
  setLoadingProgress,
  setNewHeaderVersion,
  setResetCmsHeader,
  setUpdateTold,
} from './cmsSlice'
import {
  getFileFromCmsAction,
  getLangJson,
  getMedia,
  getMediaJsonList,
  getMediaVersionList,
  getRepaymentMediaJsonList,
  initCarousel,
  initRepaymentCarousel,
} from './mediaSaga'
import { SQLiteService } from './sqliteService'

export function* rootCmsSaga() {
  yield* onLatest(initialCmsData, initialCmsDataAction)
  yield* onLatest(lookForNewContent, lookForNewContentAction)
  yield* onLatest(checkLatestAppVersion, () => getLatestAppVersion())
  yield* onLatest(getMediaJson, getMediaJsonList)
  yield* onLatest(initCmsCarousel, initCarousel)
  yield* onLatest(getRepaymentMediaJson, getRepaymentMediaJsonList)
  yield* onLatest(initCmsRepaymentCarousel, initRepaymentCarousel)
  yield* onLatest(getLanguageJson, getLangJson)
  yield* onLatest(getMediaFile, getMedia)
  yield* onLatest(getFileFromCms, getFileFromCmsAction)
  yield* onLatest(getMediaVersion, getMediaVersionList)
}

/** What the app loads at start, and how far the splash's progress has come when it is there. */
const STEPS = [
  { load: getHeaderVersion, progress: 35 },
  { load: getHkDistrictList, progress: 65 },
  { load: getOccupationOption, progress: 80 },
  { load: getAllBankModels, progress: 90 },
  { load: getBranchesAction, progress: 95 },
  { load: getNationalitiesAction, progress: 100 },
]

/** How long the splash waits. What the gateway tells later arrives behind it, a required update too. */
const PATIENCE_MS = 10_000

/** Loads what the app needs to start. When it must be updated first, the splash stays behind the alert. */
function* initialCmsDataAction() {
  const end = Date.now() + PATIENCE_MS
  const check = yield* fork(getLatestAppVersion)
  const { update } = yield* race({ update: join(check), isLate: delay(end - Date.now()) })
  if (update) return
  try {
    const loading = yield* fork(loadAll)
    yield* race([join(loading), delay(end - Date.now())])
  } finally {
    yield* put(setInitialized(true))
  }
}

/** Takes all steps at once, since none needs another's answer. Only the progress keeps their order. */
function* loadAll() {
  const steps = []
  for (const { load, progress } of STEPS) steps.push({ task: yield* fork(load), progress })
  for (const { task, progress } of steps) {
    yield* join(task)
    yield* put(setLoadingProgress(progress))
  }
}

/** For whoever comes back to an app that has lain in the phone's memory. They have not asked for it, so nobody tells of failures. */
function* lookForNewContentAction() {
  // That alert comes back until the app is closed. Another would lie over it.
  if (yield* select(isUpdateToldSelector)) return
  const update = yield* getLatestAppVersion({ silent: true })
  if (!update) yield* getHeaderVersion({ silent: true })
}

/** Answers with the update that the app can't do without, if there is one. */
function* getLatestAppVersion(options?: RequestOptions) {
  const answer = yield* ask(() => CmsService().checkAppversion(options), { overlay: false })
  // An app that can't tell goes on.
  const update = answer.outcome === 'good' ? requiredUpdate(answer.data, device.appVersion) : undefined
  if (update) {
    yield* put(setUpdateTold())
    CmsService().alertUpdate(update)
  }
  return update
}

/** Finds out whether the gateway has new content, and then drops the old. */
function* getHeaderVersion(options?: RequestOptions) {
  const answer = yield* ask(() => CmsService().getHeaderVersion(options), { overlay: false })
  if (answer.outcome !== 'good') return
  const version = answer.data
  try {
    const knownApp = yield* call(storage.get, STORAGES.APP_VERSION)
    const known = yield* call(storage.get, STORAGES.CMS_HEADER_VERSION)
    yield* call(note, STORAGES.CMS_PREVIOUS_HEADER_VERSION, known ?? 'N/A')
    if (knownApp !== device.appVersion) yield* call(note, STORAGES.APP_VERSION, device.appVersion)
    if (knownApp && known === version) return

    yield* put(setResetCmsHeader(true))
    try {
      // When the old content can't be dropped, the next start tries again.
      yield* call(emptyCache, known ? [...BANNERS, ...LISTS] : BANNERS)
      yield* put(setNewHeaderVersion(version))
    } finally {
      yield* put(getLanguageJson(options))
      // The old banners may show already.
      const { en, tc } = yield* select(cmsListSelector)
      if ([...en, ...tc].some(({ src }) => src)) yield* put(getMediaJson())
    }
  } catch (error) {
    captureErrorWithExtraData(error)
  }
}

/** A phone without room gets the lender's new texts at each start. */
const note = (key: string, value: string) => storage.set(key, value).catch(captureErrorWithExtraData)

const BANNERS = ['CAROUSEL_IMAGES', 'REPAYMENT_CAROUSEL_IMAGES'] as const
/** The first start is just about to fill them. */
const LISTS = ['DISTRICTS', 'NATIONALITIES'] as const

async function emptyCache(tables: readonly (typeof BANNERS | typeof LISTS)[number][]) {
  const cache = SQLiteService()
  const db = await cache.getDBConnection()
  for (const table of tables) await cache.deleteAllFromTable(db, table)
}
