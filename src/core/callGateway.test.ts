import { createAction } from '@reduxjs/toolkit'
import { call } from 'typed-redux-saga'
import { showAlert } from './alerts'
import { loadingSelector } from './appSlice'
import { callGateway, showFailure } from './callGateway'
import type { Answer } from './gateway/answers'
import { withOverlaySaga } from './overlay'
import { runRootSaga, store } from './store'
import { onEvery, onLatest } from './sagaWatchers'

jest.mock('./alerts', () => ({ showAlert: jest.fn() }))

const begin = createAction<Promise<Answer<string>>>('begin')
const goOn = createAction<[Promise<Answer<string>>, Promise<unknown>]>('goOn')
const fail = createAction('fail')
const heard: unknown[] = []

beforeAll(() =>
  runRootSaga(function* () {
    yield* onLatest(begin, function* ({ payload }) {
      heard.push(yield* callGateway(() => payload))
    })
    yield* onEvery(goOn, ({ payload: [first, second] }) =>
      withOverlaySaga(function* () {
        yield* callGateway(() => first)
        yield* call(() => second)
      }),
    )
    yield* onEvery(fail, function* () {
      yield* callGateway(() => Promise.reject(new Error('Unexpected')))
    })
  }),
)
beforeEach(() => void (heard.length = 0))

const isCovered = () => loadingSelector(store.getState())
const forEver = new Promise<never>(() => {})
const settled = () => new Promise(resolve => setTimeout(resolve))
const good = { outcome: 'good', data: 'a' } as const
const refused = { outcome: 'refused', isShown: false } as const

test('the overlay lies over the app while the lender is asked, and goes with the answer', async () => {
  store.dispatch(begin(Promise.resolve(good)))
  expect(isCovered()).toBe(true)
  await settled()
  expect([heard, isCovered()]).toEqual([[good], false])
})

test('a question that is overtaken leaves the overlay to the next one, and hears nothing more', async () => {
  store.dispatch(begin(forEver))
  store.dispatch(begin(Promise.resolve(refused)))
  expect(isCovered()).toBe(true)
  await settled()
  expect([heard, isCovered()]).toEqual([[refused], false])
})

test('no answer takes away the overlay of another question, or of the steps that it belongs to', async () => {
  let end = () => {}
  store.dispatch(goOn([Promise.resolve(good), new Promise<void>(resolve => (end = resolve))]))
  store.dispatch(begin(Promise.resolve(good)))
  await settled()
  expect([heard, isCovered()]).toEqual([[good], true])
  end()
  await settled()
  expect(isCovered()).toBe(false)
})

test('a workflow that fails takes its overlay with it, and the next one runs all the same', async () => {
  for (const _time of [1, 2]) {
    store.dispatch(fail())
    expect(isCovered()).toBe(true)
    await settled()
    expect(isCovered()).toBe(false)
  }
})

test('a reason is told once, in its own words where it has some', () => {
  const own = jest.fn()
  showFailure({ outcome: 'refused', code: '21205', isShown: false }, { 21205: own })
  showFailure({ outcome: 'lost', isShown: true })
  expect([own.mock.calls.length, jest.mocked(showAlert).mock.calls.length]).toEqual([1, 0])
  showFailure({ outcome: 'refused', code: '1', isShown: false }, { 21205: own })
  expect(showAlert).toHaveBeenCalledWith({ message: 'common:SERVER_ERROR' })
})
