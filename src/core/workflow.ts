import type { Action } from '@reduxjs/toolkit'
import type { ActionPattern, Effect, PutEffect } from 'redux-saga/effects'
import { call, cancelled, put, takeEvery, takeLatest, takeLeading } from 'typed-redux-saga'
import { changeLoading, changeLoading2 } from './appSlice'
import { captureErrorWithExtraData } from '@/core/gateway/httpService'

type Handler<Wanted> = (action: Wanted) => Generator

const SWITCHES = [changeLoading, changeLoading2]
type OverlaySwitch = (typeof SWITCHES)[number]

/**
 * An exception in one handler must not end the watcher, or the button behind it would do nothing until the next start.
 * And however a handler ends, it leaves no overlay behind that nobody takes away.
 */
function guarded<Wanted>(handler: Handler<Wanted>) {
  return function* (action: Wanted) {
    const raised = new Set<OverlaySwitch>()
    try {
      yield* call(() => watchOverlays(handler(action), raised))
    } catch (error) {
      captureErrorWithExtraData(error)
      // Whoever raised one may have counted on this handler: better that it goes too early than never.
      yield* put(changeLoading2(false))
    } finally {
      // Loads are cancelled all the time. That must not uncover a flow that goes on beside them.
      if (yield* cancelled()) for (const change of raised) yield* put(change(false))
    }
  }
}

/** Passes on what the handler does, and keeps in mind which overlays it has raised and not yet taken away. */
function watchOverlays(steps: Generator, raised: Set<OverlaySwitch>) {
  function watch(step: IteratorResult<unknown>) {
    const effect = step.value as Effect | undefined
    const action = effect?.type === 'PUT' ? (effect as PutEffect).payload.action : undefined
    for (const change of SWITCHES) {
      if (change.match(action)) raised[action.payload ? 'add' : 'delete'](change)
    }
    return step
  }
  return {
    next: (value: unknown) => watch(steps.next(value)),
    throw: (error: unknown) => watch(steps.throw(error)),
    return: (value: unknown) => watch(steps.return(value)),
    [Symbol.iterator]: () => steps,
  }
}

/** Runs the handler for each such action. */
export const onEvery = <Wanted extends Action>(pattern: ActionPattern<Wanted>, handler: Handler<Wanted>) =>
  takeEvery(pattern, guarded(handler))

/** Runs the handler for the newest such action; an earlier one that still runs is cancelled. */
export const onLatest = <Wanted extends Action>(pattern: ActionPattern<Wanted>, handler: Handler<Wanted>) =>
  takeLatest(pattern, guarded(handler))

/** Runs the handler for an action, and lets those go by that come before it has ended. */
export const onFirst = <Wanted extends Action>(pattern: ActionPattern<Wanted>, handler: Handler<Wanted>) =>
  takeLeading(pattern, guarded(handler))
