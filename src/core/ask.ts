import { call, type SagaGenerator } from 'typed-redux-saga'
import { showAlert } from './alerts'
import { changeLoading, changeLoading2 } from './appSlice'
import type { Answer, Failure } from './gateway/answers'
import { store } from './store'

export type AskOptions = {
  /** Whether the overlay lies over the app meanwhile. `untilDone`: after a good answer whoever goes on takes it away. */
  overlay?: boolean | 'untilDone'
}

/**
 * Asks the lender. There is always an answer: `answers.ts` says of which kinds. What has to be found out first may belong
 * to it, and lies under the same overlay: then `send` is a workflow.
 */
export function* ask<Data>(
  send: () => Promise<Answer<Data>> | SagaGenerator<Answer<Data>>,
  { overlay = true }: AskOptions = {},
) {
  let answer: Answer<Data> | undefined
  if (overlay) store.dispatch(changeLoading(true))
  try {
    answer = yield* call(send as () => Promise<Answer<Data>>)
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

let flows = 0

/** An overlay over several steps, for whoever is no workflow. Nothing that is asked meanwhile takes it away. */
export async function underOverlay<Result>(steps: () => Promise<Result>) {
  flows++
  store.dispatch(changeLoading2(true))
  try {
    return await steps()
  } finally {
    flows--
    if (!flows) store.dispatch(changeLoading2(false))
  }
}
