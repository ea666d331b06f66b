import { useEffect, useRef } from 'react'
import type { View } from 'react-native'
import { guideReader } from '../stack/ReaderGuide'
import { leadTo } from '../stack/readerFocus'

/** What lies on top of what: routes, then the layers that portals draw, then the splash, then windows of the system. */
export type Level = 'popup' | 'overlay' | 'splash' | 'window'

export type ModalFocus = {
  isOpen: boolean
  level?: Level
  /** Only what has a way out takes it. */
  onEscape?: () => void
}

/**
 * Leads the screen reader, and in the browser the keyboard, into a layer that covers others, keeps them there, and lets
 * them go back to where they were. The answer is the ref of the layer's outermost view.
 */
export function useModalFocus({ isOpen }: ModalFocus) {
  const layer = useRef<View>(null)
  useEffect(() => {
    if (!isOpen || !layer.current) return
    leadTo(layer.current)
    return guideReader
  }, [isOpen])
  return layer
}
