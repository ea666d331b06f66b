import { useEffect, useState } from 'react'
import { splashAnimationFinishedSelector } from '@/core/appSlice'
import { useAppSelector } from '@/core/store'
import { runAfterInteractions } from '@/platform/interactions'

/** How long the drawer takes to close. */
const SLIDE_OUT_MS = 400

/**
 * Returns whether the menu's content is mounted (`isMounted`) and visible (`isVisible`). It is mounted once the app is
 * ready, or when the menu is opened before that, and then stays mounted. It is visible until the menu has slid out.
 * After that it must be hidden, so that the keyboard and screen readers don't reach it.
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
