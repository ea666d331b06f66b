import { configureStore, Tuple } from '@reduxjs/toolkit'
import createSagaMiddleware, { type Task } from 'redux-saga'
import { setTimeout as wait } from 'node:timers/promises'
import { appSlice } from '@/core/appSlice'
import { cmsSlice } from '@/core/content/cmsSlice'
import { rootCmsSaga } from '@/core/content/contentSaga'
import { SQLiteService } from '@/core/content/sqliteService'
import { rootLanguageSaga } from '@/core/language/languageSaga'
import { gateway, lender } from '@/core/gateway/testing/localGateway'
import { languageSlice } from '@/core/language/languageSlice'
import { districtSlice } from '@/core/reference/districtSlice'
import { optionSlice } from '@/core/reference/optionSlice'
import { rootDistrictSaga, rootOptionSaga } from '@/core/reference/referenceSaga'
import { SQLITE_TABLE, STORAGES } from '@/core/tables/storageKeys'
import { phone } from '@/platform/simulatedPhone'
import { storage } from '@/platform/storage'
import { defaultSettings } from '../../../../gateway/settings'

export { gateway }

let runningTasks: Task[] = []
const cancelSagas = () => runningTasks.splice(0).forEach(task => task.cancel())

/** Before each test, clears the phone's storage except secrets, and the gateway's settings and list of requests. */
beforeEach(async () => {
  cancelSagas()
  phone.set({ isStorageFull: false })
  await waitForAnswers()
  lender.calls.length = 0
  lender.settings = defaultSettings
  const db = await SQLiteService().getDBConnection()
  for (const table of Object.values(SQLITE_TABLE)) await SQLiteService().deleteAllFromTable(db, table)
  for (const key of Object.values(STORAGES)) await storage.remove(key)
})

/**
 * Simulates a start of the app: creates a new store, and runs the sagas for content, languages, districts and option
 * lists on it. Ends the sagas of the previous call. Returns the store.
 */
export function startContentSagas() {
  cancelSagas()
  const sagaMiddleware = createSagaMiddleware()
  const store = configureStore({
    reducer: {
      app: appSlice.reducer,
      language: languageSlice.reducer,
      district: districtSlice.reducer,
      cms: cmsSlice.reducer,
      option: optionSlice.reducer,
    },
    middleware: () => new Tuple(sagaMiddleware),
  })
  runningTasks = [rootLanguageSaga, rootDistrictSaga, rootCmsSaga, rootOptionSaga].map(saga => sagaMiddleware.run(saga))
  return store
}

/** Returns the requests that the gateway got in this test, if their path ends in `pathEnding`. */
export const getCallsTo = (pathEnding: string) => lender.calls.filter(({ path }) => path.endsWith(pathEnding))

/**
 * Changes the gateway's answers on `paths` until the end of the test, for example to `{ status: 500 }`. Write a path as
 * "media/getMediaJson", without "/ovfmobilegateway/" before it. With `held: true`, the gateway doesn't answer until the
 * test calls the returned function, or ends.
 */
export function changeAnswers(change: Omit<(typeof lender.switches)[number], 'path'>, ...paths: string[]) {
  const switches = paths.map(ending => ({ ...change, path: `/ovfmobilegateway/${ending}` }))
  lender.switches.push(...switches)
  const release = () => switches.forEach(one => (one.held = false))
  releases.push(release)
  return release
}

/** A test that fails must not leave requests without an answer. */
const releases: (() => void)[] = []
afterEach(() => releases.splice(0).forEach(release => release()))

/** Returns a change for `changeAnswers`: the gateway answers that the request was successful, with this data. */
export const goodAnswer = (data: unknown) => ({ body: { status: { status: 200 }, data } })

/**
 * Repeats `expectation` until it throws no error. After 1500 tries, fails with the last error. Tries are counted
 * instead of time, because a busy machine needs longer.
 */
export async function eventually(expectation: () => void | Promise<void>) {
  for (let tries = 0; tries < 1500; tries++, await wait(5)) {
    try {
      return await expectation()
    } catch {
      // Not yet
    }
  }
  return expectation()
}

/** Waits until the gateway has answered all requests. */
export const waitForAnswers = () => eventually(() => expect(lender.calls.filter(({ status }) => !status)).toEqual([]))
