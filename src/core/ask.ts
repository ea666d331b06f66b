import { call } from 'typed-redux-saga'
import { showAlert } from './alerts'
import { changeLoading } from './appSlice'
import type { Answer, Failure } from './gateway/answers'
import { store } from './store'

export type AskOptions = {
  /** Whether the overlay lies over the app meanwhile. `untilDone`: after a good answer whoever goes on takes it away. */
  overlay?: boolean | 'untilDone'
}

/** Asks the lender. There is always an answer: `answers.ts` says of which kinds. */
export function* ask<Data>(send: () => Promise<Answer<Data>>, { overlay = true }: AskOptions = {}) {
  let answer: Answer<Data> | undefined
  if (overlay) store.dispatch(changeLoading(true))
  try {
    answer = yield* call(send)
    return answer
  } finally {
    // Dispatched, not put: a cancelled workflow that comes to another step would go on.
    const isHandedOn = overlay === 'untilDone' && answer?.outcome === 'good'
    if (overlay && !isHandedOn) store.dispatch(changeLoading(false))
  }
}

/** Says why nothing came of it, unless the client has done so. Some codes have words of their own. */
export function tellWhy(
  { isTold, error, code, status }: Failure,
  words: Partial<Record<string, () => void>> = {},
  otherwise: () => void = () => showAlert({ message: 'common:SERVER_ERROR' }),
) {
  if (isTold) return
  const tell = [error, code, status].map(reason => words[reason ?? '']).find(Boolean) ?? otherwise
  tell()
}
