import type { Action } from '@reduxjs/toolkit'
import type { ActionPattern } from 'redux-saga/effects'
import { call, takeEvery, takeLatest } from 'typed-redux-saga'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'

type Handler<Wanted> = (action: Wanted) => Generator

/** An exception in one handler must not end the watcher, or the button behind it would do nothing until the next start. */
const guarded = <Wanted>(handler: Handler<Wanted>) =>
  function* (action: Wanted) {
    try {
      yield* call(handler, action)
    } catch (error) {
      captureErrorWithExtraData(error)
    }
  }

/** Runs the handler for each such action. */
export const onEvery = <Wanted extends Action>(pattern: ActionPattern<Wanted>, handler: Handler<Wanted>) =>
  takeEvery(pattern, guarded(handler))

/** Runs the handler for the newest such action; an earlier one that still runs is cancelled. */
export const onLatest = <Wanted extends Action>(pattern: ActionPattern<Wanted>, handler: Handler<Wanted>) =>
  takeLatest(pattern, guarded(handler))

/**
 * Runs the handler for an action, and lets those go by that come before it has ended, if they are about the same. One that is
 * cancelled, as by a logout, doesn't take the watcher with it.
 */
export function onFirst<Wanted extends Action>(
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
