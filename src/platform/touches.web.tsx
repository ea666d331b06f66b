import { element, hasPage } from './page'
import type * as onPhone from './touches'

let cover: HTMLElement | undefined

function makeCover() {
  const layer = element('div', { position: 'fixed', inset: '0', zIndex: '2147483647', visibility: 'hidden' })
  document.body.append(layer)
  return layer
}

export const holdTouches: typeof onPhone.holdTouches = ms => {
  if (!hasPage()) return
  cover ??= makeCover()
  // By the page's own clock, so that the layer goes whatever the app does.
  cover.animate?.([{ visibility: 'visible' }, { visibility: 'visible' }], ms)
}

export const TouchGate: typeof onPhone.TouchGate = ({ children }) => <>{children}</>
