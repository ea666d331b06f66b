import { AccessibilityInfo, TextInput, type HostInstance } from 'react-native'
import { currentRoute } from '@/core/navigation'

/** What a screen reader, and in the browser the keyboard, can be led to. */
export type Place = HostInstance

/** By page, the latest last. */
const used = new Map<string, Place[]>()

const isThere = (control: Place) => (control as { isConnected?: boolean }).isConnected !== false

/** Every button tells of its press: no phone says where its screen reader is. */
export function noteUse(control?: Place | null) {
  const page = currentRoute()?.key
  if (!page || !control) return
  const others = (used.get(page) ?? []).filter(other => other !== control && isThere(other))
  used.set(page, [...others, control])
}

/** What was used last of all that the page still shows. */
export const lastControl = (page: string) => used.get(page)?.findLast(isThere)

/** What lies over the page, the uppermost last. */
const layers: Place[] = []

/** Gives what leaves it. What was used in it goes with it, and the reader goes back to the one beneath. */
export function enterLayer(layer: Place) {
  const page = currentRoute()?.key ?? ''
  const before = used.get(page)
  layers.push(layer)
  return () => {
    layers.splice(layers.indexOf(layer), 1)
    if (before) used.set(page, before)
    else used.delete(page)
  }
}

export const upperLayer = () => layers.at(-1)

export const forgetControls = (page: string) => void used.delete(page)

/** Whether a reader can be led there by now. */
export const isShown: (place: Place) => boolean = () => true

/** Somebody is typing, or is in a layer. */
export const isTaken = () => !!TextInput.State.currentlyFocusedInput() || layers.length > 0

/** Nothing scrolls for it, and no keyboard rises. */
export const leadTo = (place: Place) => AccessibilityInfo.sendAccessibilityEvent(place, 'focus')

let isOn = false
const note = (isSo: boolean) => void (isOn = isSo)
void AccessibilityInfo.isScreenReaderEnabled().then(note)
AccessibilityInfo.addEventListener('screenReaderChanged', note)
/** Whether somebody hears the app. */
export const isReaderOn = () => isOn
