import { call, type SagaGenerator } from 'typed-redux-saga'
import { showAlert } from './alerts'
import type { Answer, Failure } from './gateway/answers'
import { holdOverlay } from './overlay'

export type GatewayCallOptions = {
  /** Show the loading overlay during the call. Default: true. */
  overlay?: boolean
}

/**
 * Runs `send` and returns its answer. Shows the loading overlay meanwhile, unless `overlay` is false. A failed request
 * is an `Answer` too, so check its `outcome`. `send` may be a saga that sends several requests.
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
 * Shows why a request failed. `handlers` maps an `error`, `code` or `status` of the failure to a function that shows
 * its message. If none matches, calls `fallback`, which shows a general alert by default.
 * Does nothing if `isShown` is true: a message was already shown or suppressed. Don't call this function after a
 * `silent` request: it would still show a refusal with status 200.
 */
export function showFailure(
  { isShown, error, code, status }: Failure,
  handlers: Partial<Record<string, () => void>> = {},
  fallback: () => void = () => showAlert({ message: 'common:SERVER_ERROR' }),
) {
  if (isShown) return
  const show = [error, code, status].map(reason => handlers[reason ?? '']).find(Boolean) ?? fallback
  show()
}
