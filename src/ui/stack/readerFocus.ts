import { AccessibilityInfo, TextInput, type HostInstance } from 'react-native'
import { getTopRoute } from '@/core/navigation'

/** An element that a screen reader can focus, and in browsers the keyboard. */
export type FocusTarget = HostInstance

/** The controls that were pressed on each page, by route key, the latest last. */
const used = new Map<string, FocusTarget[]>()

const isThere = (control: FocusTarget) => (control as { isConnected?: boolean }).isConnected !== false

/**
 * Remembers a control that was pressed on the page in front, so that the screen reader's focus can return to the
 * control. `useThrottledPress` calls this for each press, because phones don't report what a screen reader focuses.
 */
export function rememberControl(control?: FocusTarget | null) {
  const page = getTopRoute()?.key
  if (!page || !control) return
  const others = (used.get(page) ?? []).filter(other => other !== control && isThere(other))
  used.set(page, [...others, control])
}

/**
 * Returns the control that was pressed last on a page, if the page still shows it. Otherwise the one before. `page` is
 * the route key.
 */
export const getLastControl = (page: string) => used.get(page)?.findLast(isThere)

/** The layers that cover the page, the topmost last. */
const layers: FocusTarget[] = []

/**
 * Registers a layer that covers the page, such as a popup. While the layer is open, the page doesn't get the focus.
 * Returns a function to call when the layer closes. That function also forgets the controls that were pressed in the
 * layer, so that the focus can return to a control of the page.
 */
export function registerLayer(layer: FocusTarget) {
  const page = getTopRoute()?.key ?? ''
  const before = used.get(page)
  layers.push(layer)
  return () => {
    layers.splice(layers.indexOf(layer), 1)
    if (before) used.set(page, before)
    else used.delete(page)
  }
}

/** Returns the topmost open layer, or undefined. */
export const getTopLayer = () => layers.at(-1)

/** Forgets which controls were pressed on a page. `page` is the route key. */
export const forgetControls = (page: string) => void used.delete(page)

/** Returns whether a screen reader can focus the element already. Always true on phones. */
export const isFocusable: (target: FocusTarget) => boolean = () => true

/** Returns whether a text field has the focus, or a layer is open. */
export const isFocusTaken = () => !!TextInput.State.currentlyFocusedInput() || layers.length > 0

/** Moves the screen reader's focus. Nothing scrolls, and no keyboard opens. */
export const moveFocusTo = (target: FocusTarget) => AccessibilityInfo.sendAccessibilityEvent(target, 'focus')

let isOn = false
const note = (isSo: boolean) => void (isOn = isSo)
void AccessibilityInfo.isScreenReaderEnabled().then(note)
AccessibilityInfo.addEventListener('screenReaderChanged', note)
/** Returns whether a screen reader is turned on. */
export const isScreenReaderOn = () => isOn
