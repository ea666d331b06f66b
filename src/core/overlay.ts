import type { SagaGenerator } from 'typed-redux-saga'
import { changeLoading } from './appSlice'
import { store } from './store'

const holders = new Set<unknown>()

const show = () => void store.dispatch(changeLoading(holders.size > 0))

/**
 * Shows the loading overlay until the returned function is called. The overlay stays while other callers still hold it.
 * Pass a `name` if the function can't be handed on: then `releaseOverlay(name)` ends the hold.
 */
export function holdOverlay(name: string | symbol = Symbol()) {
  holders.add(name)
  show()
  return () => releaseOverlay(name)
}

export function releaseOverlay(name: string | symbol) {
  if (holders.delete(name)) show()
}

/** Shows the loading overlay until `steps` has finished. */
export async function withOverlay<Result>(steps: () => Promise<Result>) {
  const release = holdOverlay()
  try {
    return await steps()
  } finally {
    release()
  }
}

/** Like `withOverlay`, for sagas. */
export function* withOverlaySaga<Result>(steps: () => SagaGenerator<Result>): SagaGenerator<Result> {
  const release = holdOverlay()
  try {
    return yield* steps()
  } finally {
    release()
  }
}
