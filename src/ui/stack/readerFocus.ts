import { AccessibilityInfo, TextInput, type HostInstance } from 'react-native'
import { getTopRoute } from '@/core/navigation'

/** An element that a screen reader can focus, and in browsers the keyboard. */
export type FocusTarget = HostInstance

/** An element to which the focus can return. `layer` is the topmost layer that was open when a control was used. */
type ReturnTarget = { element: FocusTarget; layer?: FocusTarget }
/** The controls that were used on each page and the answers that appeared there, by route key, the latest last. */
const returnTargets = new Map<string, ReturnTarget[]>()

const isThere = ({ element }: ReturnTarget) => (element as { isConnected?: boolean }).isConnected !== false

function addReturnTarget(page: string, target: ReturnTarget) {
  const others = (returnTargets.get(page) ?? []).filter(other => other.element !== target.element && isThere(other))
  returnTargets.set(page, [...others, target])
}

/**
 * Remembers a control that was used on the page in front. The screen reader's focus can then return to it. `TextBox`
 * and the buttons in `ui/press` call this, because phones don't report what a screen reader focuses.
 */
export function rememberControl(control?: FocusTarget | null) {
  const page = getTopRoute()?.key
  if (page && control) addReturnTarget(page, { element: control, layer: getTopLayer() })
}

/**
 * Remembers a text that says whether something was accepted. The screen reader's focus then moves to this text, not to
 * the pressed control. `page` is the route key.
 */
export const rememberAnswer = (answer: FocusTarget, page: string) => addReturnTarget(page, { element: answer })

/**
 * Returns the control that was used last on a page, or the answer that has appeared since then. Ignores what the page
 * no longer shows. `page` is the route key.
 */
export const getReturnTarget = (page: string) => returnTargets.get(page)?.findLast(isThere)?.element

/** The layers that cover the page, the topmost last. */
const layers: FocusTarget[] = []

/**
 * Registers a layer that covers the page, such as a popup. While the layer is open, the page doesn't get the focus.
 * Returns a function to call when the layer closes. That function also forgets the controls that were used in the
 * layer, so that the focus can return to a control of the page.
 */
export function registerLayer(layer: FocusTarget) {
  const page = getTopRoute()?.key ?? ''
  layers.push(layer)
  return () => {
    layers.splice(layers.indexOf(layer), 1)
    const targets = returnTargets.get(page)
    if (targets)
      returnTargets.set(
        page,
        targets.filter(target => target.layer !== layer),
      )
  }
}

/** Returns the topmost open layer, or undefined. */
export const getTopLayer = () => layers.at(-1)

/** Forgets the controls and answers of a page. `page` is the route key. */
export const forgetReturnTargets = (page: string) => void returnTargets.delete(page)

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
