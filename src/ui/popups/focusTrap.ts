import { useEffect, useRef } from 'react'
import type { View } from 'react-native'
import { restorePageFocus } from '../stack/PageFocus'
import { registerLayer, moveFocusTo, getTopLayer, type FocusTarget } from '../stack/readerFocus'

/** The order of the layers, the lowest first: popup routes, overlays in portals, the splash, native windows. */
export type LayerLevel = 'popup' | 'overlay' | 'splash' | 'window'

export type FocusTrapOptions = {
  isOpen: boolean
  level?: LayerLevel
  /** Called by the Escape key. Leave it out if the layer has no other way to close. */
  onEscape?: () => void
  /** Milliseconds for which the layer slides in. Until then, phones hide it from screen readers. */
  slideMs?: number
  /**
   * Returns what the screen reader focuses first, by default the layer. TalkBack can't focus a view as large as the
   * window.
   */
  findInitialFocus?: () => FocusTarget | null
}

/**
 * Traps the focus of screen readers, and in browsers of the keyboard, in a layer that covers others. When the layer
 * closes, the focus returns to where it was. Set the returned ref on the layer's outermost view.
 */
export function useFocusTrap({ isOpen, level, slideMs = 0, findInitialFocus }: FocusTrapOptions) {
  const view = useRef<View>(null)
  useEffect(() => {
    const layer = findInitialFocus?.() ?? view.current
    if (!isOpen || !layer) return
    const leave = registerLayer(layer)
    const timer = setTimeout(moveFocusTo, slideMs, layer)
    return () => {
      clearTimeout(timer)
      leave()
      // When a native window closes, the system returns the focus by itself.
      if (level !== 'window') setTimeout(returnFocus, slideMs)
    }
  }, [isOpen, level, slideMs, findInitialFocus])
  return view
}

function returnFocus() {
  const layer = getTopLayer()
  if (layer) moveFocusTo(layer)
  else restorePageFocus()
}
