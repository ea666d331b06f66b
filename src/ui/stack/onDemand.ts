import { lazy, type ComponentType } from 'react'
import { loadModule } from '@/platform/sharedCode'

const PAUSE_MS = 1000

/** Returns whether the browser couldn't load the code. A module that fails while it runs is a different error. */
const isOutOfReach = (error: unknown) => error instanceof Error && error.name === 'AsyncRequireError'

/**
 * Loads code. Without a connection it tries again every second, so the user needn't leave the screen and open it again.
 */
async function fetchPatiently<Module>(load: () => Promise<Module>) {
  for (;;) {
    try {
      return await loadModule(load)
    } catch (error) {
      if (!isOutOfReach(error)) throw error
      await new Promise(resolve => setTimeout(resolve, PAUSE_MS))
    }
  }
}

/**
 * Returns the `getComponent` of a screen whose code is loaded when the screen is first opened. Without a connection,
 * loading is tried again every second.
 *
 *     getComponent: onDemand(async () => (await import('@/app/viewers/PdfViewer')).PdfViewer)
 */
export function onDemand<Props = object>(load: () => Promise<ComponentType<Props>>) {
  let screen: ComponentType<Props> | undefined
  return () => (screen ??= lazy(async () => ({ default: await fetchPatiently(load) })))
}
