import type { Action } from '@reduxjs/toolkit'
import type { ActionPattern } from 'redux-saga/effects'
import { call, takeEvery, takeLatest } from 'typed-redux-saga'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'

type Handler<Wanted> = (action: Wanted) => Generator

/**
 * Wraps a handler so that its exceptions are reported to Sentry. An uncaught one would end the watcher, and the button
 * would do nothing until the app restarts.
 */
const guarded = <Wanted>(handler: Handler<Wanted>) =>
  function* (action: Wanted) {
    try {
      yield* call(handler, action)
    } catch (error) {
      captureErrorWithExtraData(error)
    }
  }

/**
 * Runs the handler for every matching action. Runs can overlap. Exceptions are reported to Sentry and don't end the
 * watcher.
 */
export const onEvery = <Wanted extends Action>(pattern: ActionPattern<Wanted>, handler: Handler<Wanted>) =>
  takeEvery(pattern, guarded(handler))

/**
 * Runs the handler for each matching action, and cancels the previous run if it hasn't finished. Exceptions are
 * reported to Sentry and don't end the watcher.
 */
export const onLatest = <Wanted extends Action>(pattern: ActionPattern<Wanted>, handler: Handler<Wanted>) =>
  takeLatest(pattern, guarded(handler))

/**
 * Runs `handler` for a matching action, and ignores further matching actions until the handler has finished. With
 * `subjectOf`, ignores only those with the same subject, such as the same account number. Exceptions are reported to
 * Sentry and don't end the watcher.
 */
export function onLeading<Wanted extends Action>(
  pattern: ActionPattern<Wanted>,
  handler: Handler<Wanted>,
  subjectOf: (action: Wanted) => string = () => '',
) {
  const running = new Set<string>()
  return onEvery(pattern, function* (action: Wanted) {
    const subject = subjectOf(action)
    if (running.has(subject)) return
    running.add(subject)
    try {
      yield* call(handler, action)
    } finally {
      running.delete(subject)
    }
  })
}
