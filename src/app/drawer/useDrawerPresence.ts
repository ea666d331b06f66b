import { useEffect, useState } from 'react'
import { splashAnimationFinishedSelector } from '@/core/appSlice'
import { useAppSelector } from '@/core/store'
import { runAfterInteractions } from '@/platform/interactions'

/** How long the drawer takes to close. */
const SLIDE_OUT_MS = 400

/**
 * Returns whether the menu is mounted (`isMounted`) and whether it can be seen (`isVisible`). It is mounted once the
 * app is ready, or when it is opened before that. So neither the start of the app nor the first opening has to wait for
 * it. While it can't be seen, the keyboard and screen readers must not reach it either.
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
