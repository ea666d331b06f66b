import { useEffect, useRef } from 'react'
import type { View } from 'react-native'
import { restorePageFocus } from '../stack/PageFocus'
import { registerLayer, moveFocusTo, getTopLayer, type FocusTarget } from '../stack/readerFocus'

/**
 * What kind of layer it is, the lowest first: a popup route, an overlay in a portal, the splash screen, a native
 * window. In browsers, the highest open layer has the focus.
 */
export type LayerLevel = 'popup' | 'overlay' | 'splash' | 'window'

export type FocusTrapOptions = {
  isOpen: boolean
  level?: LayerLevel
  /** Called in browsers when the user presses the Escape key. Leave it out if the key must do nothing. */
  onEscape?: () => void
  /** How many milliseconds the layer slides in. Phones hide it from screen readers until then, so its focus waits. */
  slideMs?: number
  /**
   * Phones only. Returns what the screen reader focuses first, by default the layer. TalkBack can't focus a view as
   * large as the window. Pass the same function at each render: a new one moves the focus again.
   */
  findInitialFocus?: () => FocusTarget | null
}

/**
 * Moves the focus into a layer when it opens, and back to what lies below when the layer closes. Set the returned ref
 * on the layer's outermost view.
 *
 * - Phones: moves the focus of screen readers. Also set `aria-modal` on the layer, so that iOS keeps the focus inside.
 * - Browsers: moves the focus of the keyboard, and keeps it inside the layer.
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
