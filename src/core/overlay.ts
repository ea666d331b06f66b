import type { SagaGenerator } from 'typed-redux-saga'
import { changeLoading } from './appSlice'
import { store } from './store'

const holders = new Set<unknown>()

const show = () => void store.dispatch(changeLoading(holders.size > 0))

/**
 * Lays the overlay over the app. It stays until everybody who holds it has let go, so that no answer takes away the overlay
 * of another question. Gives back what lets go. Whoever can't hand that on says under which name they hold it.
 */
export function holdOverlay(name: string | symbol = Symbol()) {
  holders.add(name)
  show()
  return () => releaseOverlay(name)
}

export function releaseOverlay(name: string | symbol) {
  if (holders.delete(name)) show()
}

/** The overlay lies over the app until these steps are done, whatever they ask on the way. */
export async function underOverlay<Result>(steps: () => Promise<Result>) {
  const release = holdOverlay()
  try {
    return await steps()
  } finally {
    release()
  }
}

/** The same for the steps of a workflow. */
export function* coverSteps<Result>(steps: () => SagaGenerator<Result>): SagaGenerator<Result> {
  const release = holdOverlay()
  try {
    return yield* steps()
  } finally {
    release()
  }
}
