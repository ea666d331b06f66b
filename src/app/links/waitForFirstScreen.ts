import { navigationRef } from '@/core/navigation'

const hasScreen = () => navigationRef.isReady() && navigationRef.getCurrentRoute()?.name !== 'swa'

/** Waits until the app has its first screen. A screen that opened before would have none to go back to. */
export const waitForFirstScreen = () =>
  new Promise<void>(resolve => {
    if (hasScreen()) return resolve()
    const stop = navigationRef.addListener('state', () => {
      if (!hasScreen()) return
      stop()
      resolve()
    })
  })
