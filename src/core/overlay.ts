import type { SagaGenerator } from 'typed-redux-saga'
import { changeLoading } from './appSlice'
import { store } from './store'

const holders = new Set<unknown>()

const show = () => void store.dispatch(changeLoading(holders.size > 0))

/**
 * Shows the loading overlay until the returned function is called, and longer if other callers still hold it. With a
 * `name`, another file can end the hold too, by `releaseOverlay(name)`. Holds with the same name count as one.
 */
export function holdOverlay(name: string | symbol = Symbol()) {
  holders.add(name)
  show()
  return () => releaseOverlay(name)
}

/** Ends the hold with this name. The overlay disappears if it was the last one. */
export function releaseOverlay(name: string | symbol) {
  if (holders.delete(name)) show()
}

/**
 * Shows the loading overlay while `steps` runs, and returns its result. After an error, hides the overlay too, and
 * rejects with the error.
 */
export async function withOverlay<Result>(steps: () => Promise<Result>) {
  const release = holdOverlay()
  try {
    return await steps()
  } finally {
    release()
  }
}

/**
 * Shows the loading overlay while the saga `steps` runs, and returns its result. Hides the overlay after an error or a
 * cancellation too.
 */
export function* withOverlaySaga<Result>(steps: () => SagaGenerator<Result>): SagaGenerator<Result> {
  const release = holdOverlay()
  try {
    return yield* steps()
  } finally {
    release()
  }
}
