import { useEffect } from 'react'
import { changeShowSplashScreen, linkInitializedSelector, selectAppState } from '@/core/appSlice'
import { dataInitialStatusSelector } from '@/core/content/cmsSlice'
import { store, useAppSelector } from '@/core/store'

/** True until the content is there and the link that opened the app is being followed. It never comes back. */
export function useSplashScreen() {
  const isReady = useAppSelector(state => dataInitialStatusSelector(state) && linkInitializedSelector(state))
  const isSplashUp = useAppSelector(state => selectAppState(state).showSplashScreen)
  useEffect(() => {
    if (isReady) store.dispatch(changeShowSplashScreen(false))
  }, [isReady])
  return isSplashUp
}
