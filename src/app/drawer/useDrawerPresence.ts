import { useEffect, useState } from 'react'
import { splashAnimationFinishedSelector } from '@/core/appSlice'
import { useAppSelector } from '@/core/store'
import { runAfterInteractions } from '@/platform/interactions'

/** How long the drawer takes to close. */
const SLIDE_OUT_MS = 400

/**
 * Returns whether to mount the menu's content (`isMounted`), and whether to show it (`isVisible`). It is mounted once
 * the app is ready or the menu is opened, and then stays mounted. It is shown until the menu has slid out. A hidden
 * menu can't be reached by the keyboard and screen readers.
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
