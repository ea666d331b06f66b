import { AccessibilityInfo, TextInput, type HostInstance } from 'react-native'
import { currentRoute } from '@/core/navigation'

/** An element that a screen reader can focus, and in browsers the keyboard. */
export type FocusTarget = HostInstance

/** The controls that were pressed on each page, by route key, the latest last. */
const used = new Map<string, FocusTarget[]>()

const isThere = (control: FocusTarget) => (control as { isConnected?: boolean }).isConnected !== false

/**
 * Remembers a control that was pressed. Phones don't tell where the screen reader's focus is, so every button calls
 * this.
 */
export function rememberControl(control?: FocusTarget | null) {
  const page = currentRoute()?.key
  if (!page || !control) return
  const others = (used.get(page) ?? []).filter(other => other !== control && isThere(other))
  used.set(page, [...others, control])
}

/** Returns the control that was pressed last, of those that the page still shows. */
export const getLastControl = (page: string) => used.get(page)?.findLast(isThere)

/** The layers that cover the page, the topmost last. */
const layers: FocusTarget[] = []

/**
 * Registers a layer that has opened. Call the returned function when it closes. It forgets the controls that were
 * pressed in the layer, so the focus can return to the one below.
 */
export function registerLayer(layer: FocusTarget) {
  const page = currentRoute()?.key ?? ''
  const before = used.get(page)
  layers.push(layer)
  return () => {
    layers.splice(layers.indexOf(layer), 1)
    if (before) used.set(page, before)
    else used.delete(page)
  }
}

/** Returns the topmost open layer. */
export const getTopLayer = () => layers.at(-1)

export const forgetControls = (page: string) => void used.delete(page)

/** Whether a screen reader can focus the element by now. */
export const isFocusable: (target: FocusTarget) => boolean = () => true

/** Whether a text field has the focus, or a layer is open. */
export const isFocusTaken = () => !!TextInput.State.currentlyFocusedInput() || layers.length > 0

/** Moves the screen reader's focus. Nothing scrolls, and no keyboard opens. */
export const moveFocusTo = (target: FocusTarget) => AccessibilityInfo.sendAccessibilityEvent(target, 'focus')

let isOn = false
const note = (isSo: boolean) => void (isOn = isSo)
void AccessibilityInfo.isScreenReaderEnabled().then(note)
AccessibilityInfo.addEventListener('screenReaderChanged', note)
export const isScreenReaderOn = () => isOn
