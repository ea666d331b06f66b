import type { ignoreClick as onPhone } from './clicks'

/** For the end of a pull: a mouse that lets go of something also clicks on it. */
export const ignoreClick: typeof onPhone = () => {
  const stop = (event: Event) => event.stopPropagation()
  globalThis.addEventListener?.('click', stop, true)
  setTimeout(() => globalThis.removeEventListener?.('click', stop, true))
}
