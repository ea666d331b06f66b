import { useLayoutEffect, useRef } from 'react'
import type { View } from 'react-native'
import { hasDocument } from '@/platform/htmlDocument'
import { restorePageFocus } from '../stack/PageFocus'
import { useLatestCallback } from '../useLatestCallback'
import type { LayerLevel, FocusTrapOptions, useFocusTrap as usePhoneFocus } from './focusTrap'

type Layer = { node: HTMLElement; level: LayerLevel; before: Element | null; escape: () => void }

const ORDER: LayerLevel[] = ['popup', 'overlay', 'splash', 'window']
const REACHABLE = 'a[href], button, input, select, textarea, [tabindex]:not([tabindex="-1"])'

/** The open layers, the topmost last. */
const layers: Layer[] = []

/** The element that gets the focus from the one that lost it last. Null if none does. */
let nextFocus: Element | null = null
if (hasDocument()) {
  // In the capture phase, because leaving a field may open a layer before later listeners run.
  document.addEventListener('focusout', ({ relatedTarget }) => (nextFocus = relatedTarget as Element | null), true)
}

/**
 * Moves the keyboard's focus into a layer when it opens, and keeps it there while the user presses Tab. The Escape key
 * calls `onEscape`. When the layer closes, the focus goes to the element that had it before, or that was about to get
 * it. If this element is gone, the page gets the focus.
 *
 * While a layer of a higher `level` is open, the higher layer keeps the focus and gets the keys.
 */
export const useFocusTrap: typeof usePhoneFocus = ({ isOpen, level = 'popup', onEscape }: FocusTrapOptions) => {
  const view = useRef<View>(null)
  const escape = useLatestCallback(onEscape)
  useLayoutEffect(() => {
    if (!isOpen || !view.current) return
    const layer = { node: view.current as unknown as HTMLElement, level, before: null, escape }
    // React restores the focus when it commits. A microtask runs after that, and still before the next key press.
    queueMicrotask(() => open(layer))
    return () => queueMicrotask(() => close(layer))
  }, [isOpen, level, escape])
  return view
}

function open(layer: Layer) {
  const above = layers.findIndex(({ level }) => ORDER.indexOf(level) > ORDER.indexOf(layer.level))
  // In the capture phase, because text fields stop key events before later listeners see them.
  if (layers.length === 0) document.addEventListener('keydown', onKey, { capture: true })
  layer.node.tabIndex = -1
  layer.node.style.outline = 'none'
  if (above < 0) {
    const { activeElement, body } = document
    // While the focus moves, the document's body has it.
    layer.before = activeElement === body ? nextFocus : activeElement
    layers.push(layer)
    layer.node.focus({ preventScroll: true })
  } else {
    // The layer above keeps the focus, and passes it to this one when it closes.
    const next = layers[above]!
    layer.before = next.before
    next.before = layer.node
    layers.splice(above, 0, layer)
  }
}

function close(layer: Layer) {
  layers.splice(layers.indexOf(layer), 1)
  if (layers.length === 0) document.removeEventListener('keydown', onKey, { capture: true })
  for (const other of layers) if (other.before && layer.node.contains(other.before)) other.before = layer.before
  const current = document.activeElement
  if (current instanceof HTMLElement && layer.node.contains(current)) current.blur()
  const isLost = !document.activeElement || document.activeElement === document.body
  if (isLost && layer.before instanceof HTMLElement) layer.before.focus({ preventScroll: true })
  // If the focus had no earlier place, or that is gone, it returns to the page.
  restorePageFocus()
}

function onKey(event: KeyboardEvent) {
  const top = layers.at(-1)
  if (!top || event.isComposing || isElsewhere(top.node, event.target)) return
  if (event.key === 'Escape') {
    top.escape()
    // The drawer reacts to `keyup`, and would close too, although this layer lay over it.
    document.addEventListener('keyup', keyUp => keyUp.stopPropagation(), { capture: true, once: true })
  }
  if (event.key === 'Tab') keepInside(top.node, event)
}

/**
 * Returns whether the event belongs to a dialog that isn't a layer, such as the simulated phone's own alerts. Such a
 * dialog handles its keys itself.
 */
function isElsewhere(node: HTMLElement, target: EventTarget | null) {
  const dialog = target instanceof Element && target.closest('dialog, [aria-modal="true"]')
  return dialog && dialog !== node
}

function keepInside(node: HTMLElement, event: KeyboardEvent) {
  const stops = [...node.querySelectorAll<HTMLElement>(REACHABLE)].filter(stop => stop.checkVisibility())
  const [first = node, last = node] = event.shiftKey ? [stops.at(-1), stops[0]] : [stops[0], stops.at(-1)]
  const current = document.activeElement
  if (current !== last && current !== node && node.contains(current)) return
  event.preventDefault()
  first.focus()
}
