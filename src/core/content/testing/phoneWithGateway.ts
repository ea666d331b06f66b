import { configureStore, Tuple } from '@reduxjs/toolkit'
import createSagaMiddleware, { type Task } from 'redux-saga'
import { setTimeout as wait } from 'node:timers/promises'
import { appSlice } from '@/core/appSlice'
import { cmsSlice } from '@/core/content/cmsSlice'
import { rootCmsSaga } from '@/core/content/contentSaga'
import { SQLiteService } from '@/core/content/sqliteService'
import { rootLanguageSaga } from '@/core/language/languageSaga'
import { gateway, lender } from '@/core/gateway/testing/lender'
import { languageSlice } from '@/core/language/languageSlice'
import { districtSlice } from '@/core/reference/districtSlice'
import { optionSlice } from '@/core/reference/optionSlice'
import { rootDistrictSaga, rootOptionSaga } from '@/core/reference/referenceSaga'
import { SQLITE_TABLE, STORAGES } from '@/core/tables/storageKeys'
import { phone } from '@/platform/pretendedPhone'
import { storage } from '@/platform/storage'
import { usualSettings } from '../../../../gateway/settings'

export { gateway }

let running: Task[] = []
const endApp = () => running.splice(0).forEach(workflow => workflow.cancel())

/** Each test gets a phone on which the app has never run, and a gateway without memory. */
beforeEach(async () => {
  endApp()
  phone.set({ isFull: false })
  await allAnswered()
  lender.calls.length = 0
  lender.settings = usualSettings
  const db = await SQLiteService().getDBConnection()
  for (const table of Object.values(SQLITE_TABLE)) await SQLiteService().deleteAllFromTable(db, table)
  for (const key of Object.values(STORAGES)) await storage.remove(key)
})

/** Starts the app's content workflows on a store of their own, as each start of the app does. It ends the one before. */
export function startWorkflows() {
  endApp()
  const workflows = createSagaMiddleware()
  const store = configureStore({
    reducer: {
      app: appSlice.reducer,
      language: languageSlice.reducer,
      district: districtSlice.reducer,
      cms: cmsSlice.reducer,
      option: optionSlice.reducer,
    },
    middleware: () => new Tuple(workflows),
  })
  running = [rootLanguageSaga, rootDistrictSaga, rootCmsSaga, rootOptionSaga].map(workflow => workflows.run(workflow))
  return store
}

/** The last part of the path of each call that has reached the gateway. */
export const callsTo = (ending: string) => lender.calls.filter(({ path }) => path.endsWith(ending))

/** Makes calls to these paths end otherwise. Answers that are held go out once the function that comes back is called. */
export function turn(change: Omit<(typeof lender.switches)[number], 'path'>, ...endings: string[]) {
  const switches = endings.map(ending => ({ ...change, path: `/ovfmobilegateway/${ending}` }))
  lender.switches.push(...switches)
  const letGo = () => switches.forEach(one => (one.held = false))
  unanswered.push(letGo)
  return letGo
}

/** Also a test that has failed leaves no call behind. */
const unanswered: (() => void)[] = []
afterEach(() => unanswered.splice(0).forEach(letGo => letGo()))

/** The gateway says that all is well, whatever it answers with. */
export const goodAnswer = (data: unknown) => ({ body: { status: { status: 200 }, data } })

/** Tries until the expectation holds. The tries are counted and not the time: a busy machine needs longer for the same. */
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

export const allAnswered = () => eventually(() => expect(lender.calls.filter(({ status }) => !status)).toEqual([]))
