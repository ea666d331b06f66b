import { call, type SagaGenerator } from 'typed-redux-saga'
import { showAlert } from './alerts'
import type { Answer, Failure } from './gateway/answers'
import { holdOverlay } from './overlay'

export type AskOptions = {
  /** Whether the overlay lies over the app meanwhile. */
  overlay?: boolean
}

/**
 * Asks the lender. There is always an answer: `answers.ts` says of which kinds. What has to be found out first may belong
 * to it, and lies under the same overlay: then `send` is a workflow.
 */
export function* ask<Data>(
  send: () => Promise<Answer<Data>> | SagaGenerator<Answer<Data>>,
  { overlay = true }: AskOptions = {},
) {
  const release = overlay ? holdOverlay() : undefined
  try {
    return yield* call(send as () => Promise<Answer<Data>>)
  } finally {
    release?.()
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
