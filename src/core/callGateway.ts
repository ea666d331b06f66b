import { call, type SagaGenerator } from 'typed-redux-saga'
import { showAlert } from './alerts'
import type { Answer, Failure } from './gateway/answers'
import { holdOverlay } from './overlay'

export type GatewayCallOptions = {
  /** Show the loading overlay during the call. Default: true. */
  overlay?: boolean
}

/**
 * Sends a request to the lender and returns its answer. A failure doesn't throw: it is an `Answer` too. `send` may be a
 * saga with several steps; the overlay then covers them all.
 */
export function* callGateway<Data>(
  send: () => Promise<Answer<Data>> | SagaGenerator<Answer<Data>>,
  { overlay = true }: GatewayCallOptions = {},
) {
  const release = overlay ? holdOverlay() : undefined
  try {
    return yield* call(send as () => Promise<Answer<Data>>)
  } finally {
    release?.()
  }
}

/**
 * Shows why a request failed, unless a message was already shown (`isShown`). `handlers` show messages for single
 * codes, by `error`, `code` or `status`. For all others, `fallback` does.
 */
export function showFailure(
  { isShown, error, code, status }: Failure,
  handlers: Partial<Record<string, () => void>> = {},
  fallback: () => void = () => showAlert({ message: 'common:SERVER_ERROR' }),
) {
  if (isShown) return
  const tell = [error, code, status].map(reason => handlers[reason ?? '']).find(Boolean) ?? fallback
  tell()
}
