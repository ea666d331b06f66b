import { useEffect, useState } from 'react'
import { splashAnimationFinishedSelector } from '@/core/appSlice'
import { useAppSelector } from '@/core/store'
import { runAfterInteractions } from '@/platform/interactions'

/** How long the drawer takes to close. */
const SLIDE_OUT_MS = 400

/**
 * Returns whether the menu needs its content:
 * - `isMounted`: mount the content. True once the app is ready or the menu has been opened.
 * - `isVisible`: show the content. True from the opening of the menu until the menu has slid out. While it is false,
 *   the keyboard and screen readers must not reach the content.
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
