import { useEffect, useState } from 'react'
import { splashAnimationFinishedSelector } from '@/core/appSlice'
import { useAppSelector } from '@/core/store'
import { afterInteractions } from '@/platform/interactions'

/** The time in which the drawer slides out. */
const SLIDE_OUT_MS = 400

/**
 * `isDrawn`: the menu is there. It waits until the app can be used, so that neither the start nor the first opening has
 * to. `isVisible`: the menu can be seen. Otherwise neither the keyboard nor a screen reader may find it.
 */
export function usePresence(isOpen: boolean) {
  const isAppReady = useAppSelector(splashAnimationFinishedSelector)
  const [isDrawn, setDrawn] = useState(false)
  const [isVisible, setVisible] = useState(false)
  if (isOpen && !isVisible) {
    setDrawn(true)
    setVisible(true)
  }

  useEffect(() => {
    if (isAppReady) return afterInteractions(() => setDrawn(true)).cancel
  }, [isAppReady])

  useEffect(() => {
    if (isOpen) return
    const timer = setTimeout(() => setVisible(false), SLIDE_OUT_MS)
    return () => clearTimeout(timer)
  }, [isOpen])

  return { isDrawn, isVisible }
}
