import type { ignoreClick as onPhone, isByKeyboard as isByPhoneKeyboard } from './clicks'

/** For the end of a pull: a mouse that lets go of something also clicks on it. */
export const ignoreClick: typeof onPhone = () => {
  const stop = (event: Event) => event.stopPropagation()
  globalThis.addEventListener?.('click', stop, true)
  setTimeout(() => globalThis.removeEventListener?.('click', stop, true))
}

export const isByKeyboard: typeof isByPhoneKeyboard = focus =>
  (focus.target as unknown as HTMLElement).matches(':focus-visible')
