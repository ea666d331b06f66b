import { lazy, type ComponentType } from 'react'
import { fetchCode } from '@/platform/sharedCode'

const PAUSE_MS = 1000

/** The browser could not fetch the code. A module that fails when it runs is another matter. */
const isOutOfReach = (error: unknown) => error instanceof Error && error.name === 'AsyncRequireError'

/** A lost connection comes back, and nobody should have to leave the screen and open it again. */
async function fetchPatiently<Module>(load: () => Promise<Module>) {
  for (;;) {
    try {
      return await fetchCode(load)
    } catch (error) {
      if (!isOutOfReach(error)) throw error
      await new Promise(resolve => setTimeout(resolve, PAUSE_MS))
    }
  }
}

/**
 * The `getComponent` of a screen whose code is fetched and run when it is first opened:
 *
 *     getComponent: onDemand(async () => (await import('@/app/viewers/PdfViewer')).PdfViewer)
 */
export function onDemand<Props = object>(load: () => Promise<ComponentType<Props>>) {
  let screen: ComponentType<Props> | undefined
  return () => (screen ??= lazy(async () => ({ default: await fetchPatiently(load) })))
}
