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
const cancelSagas = () => runningTasks.splice(0).forEach(workflow => workflow.cancel())

/** Each test starts with a phone on which the app has never run, and with a gateway that remembers no requests. */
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
 * Starts the sagas for content, languages and option lists, with a new store, as each start of the app does. Returns
 * the store. Ends the sagas of the last call.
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
  runningTasks = [rootLanguageSaga, rootDistrictSaga, rootCmsSaga, rootOptionSaga].map(workflow =>
    sagaMiddleware.run(workflow),
  )
  return store
}

/** Returns the requests that the gateway has received at paths with this ending. */
export const getCallsTo = (pathEnding: string) => lender.calls.filter(({ path }) => path.endsWith(pathEnding))

/**
 * Changes the gateway's answers to these paths until the end of the test, for example to `{ status: 500 }`.
 * With `held: true` there is no answer until the test calls the returned function.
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
afterEach(() => releases.splice(0).forEach(letGo => letGo()))

/** Returns a change for `changeAnswers`: the gateway answers that the request was successful, with this data. */
export const goodAnswer = (data: unknown) => ({ body: { status: { status: 200 }, data } })

/**
 * Repeats the expectation until it holds, and fails if it never does. Tries are counted instead of time, because a busy
 * machine needs longer.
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
