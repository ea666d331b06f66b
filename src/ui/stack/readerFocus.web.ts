import { listen } from '@/platform/page'
import type * as phone from './readerFocus'

/** Those on all pages, the latest last. Only what the page in front shows can be seen. */
let used: HTMLElement[] = []

const isSeen = (node: Element | null) =>
  !!node && node !== document.body && node.getClientRects().length > 0 && !node.closest('[aria-hidden="true"]')

/** A field would raise the keyboard of whoever comes back to it. Layers and titles are no controls. */
const isControl = (node: unknown): node is HTMLElement =>
  node instanceof HTMLElement && node.tabIndex >= 0 && !node.matches('input, textarea')

listen(globalThis.document, ['focusin'], ({ target }) => {
  if (isControl(target)) used = [...used.filter(node => node !== target && node.isConnected), target]
})

/** The browser tells by itself. */
export const noteUse: typeof phone.noteUse = () => {}

export const lastControl: typeof phone.lastControl = () => used.findLast(isSeen) as unknown as phone.Place | undefined

export const forgetControls: typeof phone.forgetControls = () => {}

export const isShown: typeof phone.isShown = place => isSeen(place as unknown as HTMLElement)

export const isTaken: typeof phone.isTaken = () => isSeen(document.activeElement)

export const leadTo: typeof phone.leadTo = place => {
  const node = place as unknown as HTMLElement
  if (node.tabIndex < 0) {
    node.tabIndex = -1
    node.style.outline = 'none'
  }
  node.focus({ preventScroll: true })
}

/** A browser doesn't tell, and scrolls by itself. */
export const isReaderOn: typeof phone.isReaderOn = () => false

/** The keyboard is kept in a layer, and screen readers with it. */
export const enterLayer: typeof phone.enterLayer = () => () => undefined
export const upperLayer: typeof phone.upperLayer = () => undefined
