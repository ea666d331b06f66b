/*
 * Checks that an overlay goes away with the handler that raised it, whether that handler fails or
 * is cancelled, and that it survives unrelated cancellations. Each test starts its own store and
 * sagas, dispatches actions and reads the loading selector straight away. That works without
 * waiting because a saga runs synchronously inside dispatch until it meets an unsettled promise.
 */
import { configureStore, createAction, Tuple } from '@reduxjs/toolkit'
import createSagaMiddleware from 'redux-saga'
import { call, put } from 'typed-redux-saga'
import { appSlice, changeLoading, changeLoading2, loadingSelector } from './appSlice'
import { onEvery, onLatest } from './workflow'

const begin = createAction<string>('begin')
const load = createAction('load')
/**
 * The promise never settles, so a handler that calls this stays suspended until it is cancelled.
 */
const forEver = () => new Promise(() => {})

/** A flow that raises an overlay and then waits, fails or ends as it is told. */
function startFlow(raise: typeof changeLoading | typeof changeLoading2, watch = onEvery) {
  const workflows = createSagaMiddleware()
  const store = configureStore({ reducer: { app: appSlice.reducer }, middleware: () => new Tuple(workflows) })
  // A saga can run only after configureStore has mounted the middleware.
  workflows.run(function* () {
    yield* watch(begin, function* ({ payload: end }) {
      // This handler raises nothing, so an overlay seen after it would be a leftover of the one it
      // replaced.
      if (end === 'at once') return
      yield* put(raise(true))
      if (end === 'never') yield* call(forEver)
      if (end === 'badly') throw new Error('Unexpected')
      yield* put(raise(false))
    })
    yield* onLatest(load, function* () {
      yield* call(forEver)
    })
  })
  const isCovered = () => loadingSelector(store.getState())
  return { ...store, isCovered }
}

describe.each([
  ['changeLoading', changeLoading],
  ['changeLoading2', changeLoading2],
])('an overlay raised by %s', (_name, raise) => {
  test('goes with a handler that fails, and the next one runs all the same', () => {
    const { dispatch, isCovered } = startFlow(raise)
    dispatch(begin('badly'))
    expect(isCovered()).toBe(false)
    // The second action shows that the watcher outlived the exception.
    dispatch(begin('never'))
    expect(isCovered()).toBe(true)
  })

  test('goes with a handler that is cancelled, and not with the one that takes its place', () => {
    const { dispatch, isCovered } = startFlow(raise, onLatest)
    dispatch(begin('never'))
    // This cancels the first handler, whose cleanup must not take down the overlay that its
    // successor raises.
    dispatch(begin('never'))
    expect(isCovered()).toBe(true)
    dispatch(begin('at once'))
    expect(isCovered()).toBe(false)
  })

  test('stays when something else is cancelled', () => {
    const { dispatch, isCovered } = startFlow(raise)
    dispatch(load())
    dispatch(begin('never'))
    dispatch(load())
    expect(isCovered()).toBe(true)
  })
})
