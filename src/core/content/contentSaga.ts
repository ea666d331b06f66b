import { call, delay, fork, join, put, race, select } from 'typed-redux-saga'
import { callGateway } from '@/core/callGateway'
import { captureErrorWithExtraData, type RequestOptions } from '@/core/gateway/httpService'
import {
  getAllBankModels,
  getBranchesAction,
  getHkDistrictList,
  getNationalitiesAction,
  getOccupationOption,
} from '@/core/reference/referenceSaga'
import { STORAGES } from '@/core/tables/storageKeys'
import { onLatest } from '@/core/sagaWatchers'
import { device } from '@/platform/device'
import { storage } from '@/platform/storage'
import { findRequiredUpdate } from './appUpdate'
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
  checkForNewContent,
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

/**
 * Starts the watchers that load the lender's content: texts, banners and files. They also load what the app needs at
 * start, and check for a required update.
 */
export function* rootCmsSaga() {
  yield* onLatest(initialCmsData, initialCmsDataAction)
  yield* onLatest(checkForNewContent, lookForNewContentAction)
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

/** What the app loads at start, and the progress on the splash screen once it has loaded. */
const STEPS = [
  { load: getHeaderVersion, progress: 35 },
  { load: getHkDistrictList, progress: 65 },
  { load: getOccupationOption, progress: 80 },
  { load: getAllBankModels, progress: 90 },
  { load: getBranchesAction, progress: 95 },
  { load: getNationalitiesAction, progress: 100 },
]

/**
 * How long the splash screen waits for the data at most. Data that arrives later is still used, and a required update
 * still shows its alert.
 */
const MAX_SPLASH_MS = 10_000

/** Loads what the app needs to start. If an update is required, the splash screen stays behind its alert. */
function* initialCmsDataAction() {
  const end = Date.now() + MAX_SPLASH_MS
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

/** Loads everything in parallel. Only the progress follows the order. */
function* loadAll() {
  const steps = []
  for (const { load, progress } of STEPS) steps.push({ task: yield* fork(load), progress })
  for (const { task, progress } of steps) {
    yield* join(task)
    yield* put(setLoadingProgress(progress))
  }
}

/**
 * Checks for a required update and for new content. Runs when the app returns to the foreground. The requests are
 * silent, because the customer didn't start them.
 */
function* lookForNewContentAction() {
  // The alert about the update stays until the app is closed. A second one would cover it.
  if (yield* select(isUpdateToldSelector)) return
  const update = yield* getLatestAppVersion({ silent: true })
  if (!update) yield* getHeaderVersion({ silent: true })
}

/**
 * Checks for a required update, shows its alert and returns the update. Returns undefined if none is required or the
 * check fails.
 */
function* getLatestAppVersion(options?: RequestOptions) {
  const answer = yield* callGateway(() => CmsService().checkAppversion(options), { overlay: false })
  // If the check fails, the app goes on.
  const update = answer.outcome === 'good' ? findRequiredUpdate(answer.data, device.appVersion) : undefined
  if (update) {
    yield* put(setUpdateTold())
    CmsService().alertUpdate(update)
  }
  return update
}

/**
 * Checks whether the gateway has new content. If so, clears the cached banners and lists, and loads the texts again.
 */
function* getHeaderVersion(options?: RequestOptions) {
  const answer = yield* callGateway(() => CmsService().getHeaderVersion(options), { overlay: false })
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
      // If clearing fails, the new version isn't stored, so the next start tries again.
      yield* call(emptyCache, known ? [...BANNERS, ...LISTS] : BANNERS)
      yield* put(setNewHeaderVersion(version))
    } finally {
      yield* put(getLanguageJson(options))
      // The old banners may be visible already.
      const { en, tc } = yield* select(cmsListSelector)
      if ([...en, ...tc].some(({ src }) => src)) yield* put(getMediaJson())
    }
  } catch (error) {
    captureErrorWithExtraData(error)
  }
}

/** Stores a value. If the phone has no space left, each start loads the texts again. */
const note = (key: string, value: string) => storage.set(key, value).catch(captureErrorWithExtraData)

const BANNERS = ['CAROUSEL_IMAGES', 'REPAYMENT_CAROUSEL_IMAGES'] as const
/** Not cleared at the first start, which is filling them. */
const LISTS = ['DISTRICTS', 'NATIONALITIES'] as const

async function emptyCache(tables: readonly (typeof BANNERS | typeof LISTS)[number][]) {
  const cache = SQLiteService()
  const db = await cache.getDBConnection()
  for (const table of tables) await cache.deleteAllFromTable(db, table)
}
