import { addListeners } from '@/platform/htmlDocument'
import type * as phone from './readerFocus'

/** The controls of all pages that had the focus, the latest last. `isSeen` finds the ones on the page in front. */
let used: HTMLElement[] = []

const isSeen = (node: Element | null) =>
  !!node && node !== document.body && node.getClientRects().length > 0 && !node.closest('[aria-hidden="true"]')

/** Text fields don't count, because focusing one would open the keyboard. Layers and titles aren't controls. */
const isControl = (node: unknown): node is HTMLElement =>
  node instanceof HTMLElement && node.tabIndex >= 0 && !node.matches('input, textarea')

addListeners(globalThis.document, ['focusin'], ({ target }) => {
  if (isControl(target)) used = [...used.filter(node => node !== target && node.isConnected), target]
})

/** Does nothing: the listener above notices every control that gets the focus. */
export const rememberControl: typeof phone.rememberControl = () => {}
/** Does nothing: browsers read an answer by its role, and the keyboard's focus stays at the control. */
export const rememberAnswer: typeof phone.rememberAnswer = () => {}

/**
 * Returns the visible control that had the focus last. Text fields don't count. Ignores `page`, because only the page
 * in front is visible.
 */
export const getReturnTarget: typeof phone.getReturnTarget = () =>
  used.findLast(isSeen) as unknown as phone.FocusTarget | undefined

export const forgetReturnTargets: typeof phone.forgetReturnTargets = () => {}

export const isFocusable: typeof phone.isFocusable = target => isSeen(target as unknown as HTMLElement)

/** Returns whether any visible element has the focus. */
export const isFocusTaken: typeof phone.isFocusTaken = () => isSeen(document.activeElement)

/** Moves the keyboard's focus to an element, without scrolling. An element that can't be focused is made focusable. */
export const moveFocusTo: typeof phone.moveFocusTo = target => {
  const node = target as unknown as HTMLElement
  if (node.tabIndex < 0) {
    node.tabIndex = -1
    node.style.outline = 'none'
  }
  node.focus({ preventScroll: true })
}

/** Always returns false: browsers don't report screen readers. */
export const isScreenReaderOn: typeof phone.isScreenReaderOn = () => false

/** Does nothing: `useFocusTrap` keeps the focus inside a layer in browsers. */
export const registerLayer: typeof phone.registerLayer = () => () => undefined
export const getTopLayer: typeof phone.getTopLayer = () => undefined
