import { navigationRef } from '@/core/navigation'

const hasScreen = () => navigationRef.isReady() && navigationRef.getCurrentRoute()?.name !== 'swa'

/** Settles once the app's first screen is there. What opened before it would have nothing to go back to. */
export const whenReady = () =>
  new Promise<void>(resolve => {
    if (hasScreen()) return resolve()
    const stop = navigationRef.addListener('state', () => {
      if (!hasScreen()) return
      stop()
      resolve()
    })
  })
