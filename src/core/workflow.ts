import type { Action } from '@reduxjs/toolkit'
import type { ActionPattern } from 'redux-saga/effects'
import { call, put, takeEvery, takeLatest } from 'typed-redux-saga'
import { changeLoading } from '@/app/appSlice'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'

type Handler<Wanted> = (action: Wanted) => Generator

/**
 * An exception in one handler must not end the watcher, or the button behind it would do nothing until the next
 * start. It is reported, and the overlay that the handler may have raised goes.
 */
function guarded<Wanted>(handler: Handler<Wanted>) {
  return function* (action: Wanted) {
    try {
      yield* call(handler, action)
    } catch (error) {
      captureErrorWithExtraData(error)
      yield* put(changeLoading(false))
    }
  }
}

/** Runs the handler for each such action. */
export const onEvery = <Wanted extends Action>(pattern: ActionPattern<Wanted>, handler: Handler<Wanted>) =>
  takeEvery(pattern, guarded(handler))

/** Runs the handler for the newest such action; an earlier one that still runs is cancelled. */
export const onLatest = <Wanted extends Action>(pattern: ActionPattern<Wanted>, handler: Handler<Wanted>) =>
  takeLatest(pattern, guarded(handler))
