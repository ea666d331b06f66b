import type { ignoreClickAfterDrag as onPhone, isKeyboardFocus as isByPhoneKeyboard } from './mouseAndKeyboard'

/**
 * Ignores the click that a browser reports when the mouse button is released after a drag. Call it when the drag ends.
 */
export const ignoreClickAfterDrag: typeof onPhone = () => {
  const stop = (event: Event) => event.stopPropagation()
  globalThis.addEventListener?.('click', stop, true)
  setTimeout(() => globalThis.removeEventListener?.('click', stop, true))
}

/** Returns whether an element got the focus by keyboard, according to the browser's `:focus-visible`. */
export const isKeyboardFocus: typeof isByPhoneKeyboard = event =>
  (event.target as unknown as HTMLElement).matches(':focus-visible')
