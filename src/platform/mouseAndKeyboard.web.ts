import type { ignoreClickAfterDrag as onPhone, isFocusVisible as isByPhoneKeyboard } from './mouseAndKeyboard'

/**
 * Ignores the click that a browser reports when the mouse button is released after a drag. Call it when the drag ends.
 */
export const ignoreClickAfterDrag: typeof onPhone = () => {
  const stop = (event: Event) => event.stopPropagation()
  globalThis.addEventListener?.('click', stop, true)
  setTimeout(() => globalThis.removeEventListener?.('click', stop, true))
}

/**
 * Returns whether a focused element should look focused. The browser decides this (`:focus-visible`). Usually it says
 * yes after a key press, and no after a click. `event` is the element's focus event.
 */
export const isFocusVisible: typeof isByPhoneKeyboard = event =>
  (event.target as unknown as HTMLElement).matches(':focus-visible')
