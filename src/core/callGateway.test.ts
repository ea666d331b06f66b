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

const requestLatest = createAction<Promise<Answer<string>>>('requestLatest')
const requestAndWait = createAction<[Promise<Answer<string>>, Promise<unknown>]>('requestAndWait')
const fail = createAction('fail')
const answers: unknown[] = []

beforeAll(() =>
  runRootSaga(function* () {
    yield* onLatest(requestLatest, function* ({ payload }) {
      answers.push(yield* callGateway(() => payload))
    })
    yield* onEvery(requestAndWait, ({ payload: [first, second] }) =>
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
beforeEach(() => void (answers.length = 0))

const isOverlayVisible = () => loadingSelector(store.getState())
const never = new Promise<never>(() => {})
const settled = () => new Promise(resolve => setTimeout(resolve))
const good = { outcome: 'good', data: 'a' } as const
const refused = { outcome: 'refused', isShown: false } as const

test('shows the overlay until the answer arrives', async () => {
  store.dispatch(requestLatest(Promise.resolve(good)))
  expect(isOverlayVisible()).toBe(true)
  await settled()
  expect([answers, isOverlayVisible()]).toEqual([[good], false])
})

test('keeps the overlay for the new request when a saga is cancelled, and ignores the old answer', async () => {
  store.dispatch(requestLatest(never))
  store.dispatch(requestLatest(Promise.resolve(refused)))
  expect(isOverlayVisible()).toBe(true)
  await settled()
  expect([answers, isOverlayVisible()]).toEqual([[refused], false])
})

test('keeps the overlay until all parallel requests and all steps of a saga have finished', async () => {
  let end = () => {}
  store.dispatch(requestAndWait([Promise.resolve(good), new Promise<void>(resolve => (end = resolve))]))
  store.dispatch(requestLatest(Promise.resolve(good)))
  await settled()
  expect([answers, isOverlayVisible()]).toEqual([[good], true])
  end()
  await settled()
  expect(isOverlayVisible()).toBe(false)
})

test('hides the overlay when a saga throws, and runs the saga again for the next action', async () => {
  for (const _time of [1, 2]) {
    store.dispatch(fail())
    expect(isOverlayVisible()).toBe(true)
    await settled()
    expect(isOverlayVisible()).toBe(false)
  }
})

test('shows each failure once, with the message of its code if there is one', () => {
  const own = jest.fn()
  showFailure({ outcome: 'refused', code: '21205', isShown: false }, { 21205: own })
  showFailure({ outcome: 'lost', isShown: true })
  expect([own.mock.calls.length, jest.mocked(showAlert).mock.calls.length]).toEqual([1, 0])
  showFailure({ outcome: 'refused', code: '1', isShown: false }, { 21205: own })
  expect(showAlert).toHaveBeenCalledWith({ message: 'common:SERVER_ERROR' })
})
