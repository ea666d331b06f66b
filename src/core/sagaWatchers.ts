import type { Action } from '@reduxjs/toolkit'
import type { ActionPattern } from 'redux-saga/effects'
import { call, takeEvery, takeLatest } from 'typed-redux-saga'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'

type Handler<Wanted> = (action: Wanted) => Generator

/**
 * Reports a handler's exception instead of passing it on. It would end the watcher, and the button would do nothing
 * until the app restarts.
 */
const guarded = <Wanted>(handler: Handler<Wanted>) =>
  function* (action: Wanted) {
    try {
      yield* call(handler, action)
    } catch (error) {
      captureErrorWithExtraData(error)
    }
  }

/** Runs the handler for every matching action, in parallel. Errors are reported and don't end the watcher. */
export const onEvery = <Wanted extends Action>(pattern: ActionPattern<Wanted>, handler: Handler<Wanted>) =>
  takeEvery(pattern, guarded(handler))

/** Runs the handler for the latest matching action and cancels the previous run. */
export const onLatest = <Wanted extends Action>(pattern: ActionPattern<Wanted>, handler: Handler<Wanted>) =>
  takeLatest(pattern, guarded(handler))

/**
 * Runs the handler and ignores further matching actions until it has finished. With `subjectOf`, only actions with the
 * same subject are ignored. A cancelled run, for example after a logout, doesn't stop the watcher.
 */
export function onLeading<Wanted extends Action>(
  pattern: ActionPattern<Wanted>,
  handler: Handler<Wanted>,
  subjectOf: (action: Wanted) => string = () => '',
) {
  const underWay = new Set<string>()
  return onEvery(pattern, function* (action: Wanted) {
    const subject = subjectOf(action)
    if (underWay.has(subject)) return
    underWay.add(subject)
    try {
      yield* call(handler, action)
    } finally {
      underWay.delete(subject)
    }
  })
}
