import { navigationRef } from '@/core/navigation'

const hasScreen = () => navigationRef.isReady() && navigationRef.getCurrentRoute()?.name !== 'swa'

/** Waits until the app shows its first screen. Anything that opened before would have no screen to go back to. */
export const waitForFirstScreen = () =>
  new Promise<void>(resolve => {
    if (hasScreen()) return resolve()
    const stop = navigationRef.addListener('state', () => {
      if (!hasScreen()) return
      stop()
      resolve()
    })
  })
