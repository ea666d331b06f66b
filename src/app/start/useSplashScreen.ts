import { useEffect } from 'react'
import { changeShowSplashScreen, linkInitializedSelector, selectAppState } from '@/core/appSlice'
import { dataInitialStatusSelector } from '@/core/content/cmsSlice'
import { store, useAppSelector } from '@/core/store'

/**
 * Returns whether the splash screen is still needed. It is needed until two things are done: the content has loaded or
 * takes too long, and the app has begun to look for the link that opened it. `Splash` may stay visible longer.
 */
export function useSplashScreen() {
  const isReady = useAppSelector(state => dataInitialStatusSelector(state) && linkInitializedSelector(state))
  const isSplashUp = useAppSelector(state => selectAppState(state).showSplashScreen)
  useEffect(() => {
    if (isReady) store.dispatch(changeShowSplashScreen(false))
  }, [isReady])
  return isSplashUp
}
