import { navigationRef } from '@/core/navigation'

/** Settles once there are screens to move between. */
export const whenReady = () =>
  new Promise<void>(resolve => {
    if (navigationRef.isReady()) return resolve()
    const stop = navigationRef.addListener('ready', () => {
      stop()
      resolve()
    })
  })
