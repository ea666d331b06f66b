import { useEffect, useState } from 'react'
import { splashAnimationFinishedSelector } from '@/core/appSlice'
import { useAppSelector } from '@/core/store'
import { runAfterInteractions } from '@/platform/interactions'

/** How long the drawer takes to close. */
const SLIDE_OUT_MS = 400

/**
 * Returns what to do with the menu's content:
 * - `isMounted`: mount it. True once the app is ready or the menu has been opened.
 * - `isVisible`: show it. True while the menu is open, and until it has slid out. Otherwise hide the content from the
 *   keyboard and screen readers too.
 */
export function useDrawerPresence(isOpen: boolean) {
  const isAppReady = useAppSelector(splashAnimationFinishedSelector)
  const [isMounted, setMounted] = useState(false)
  const [isVisible, setVisible] = useState(false)
  if (isOpen && !isVisible) {
    setMounted(true)
    setVisible(true)
  }

  useEffect(() => {
    if (isAppReady) return runAfterInteractions(() => setMounted(true)).cancel
  }, [isAppReady])

  useEffect(() => {
    if (isOpen) return
    const timer = setTimeout(() => setVisible(false), SLIDE_OUT_MS)
    return () => clearTimeout(timer)
  }, [isOpen])

  return { isMounted, isVisible }
}
