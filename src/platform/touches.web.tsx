import { useEffect } from 'react'
import { element, hasPage } from './page'
import type * as onPhone from './touches'

let cover: HTMLElement | undefined
let heldUntil = 0

/**
 * A button that is still in focus on the page that goes, which takes long on a slow phone. A key counts from when it went
 * down, however busy the app is.
 */
function holdKey(event: KeyboardEvent) {
  const control = event.target as Element
  const isTyped = control.matches('input, textarea')
  const isPress = event.key === 'Enter' || (event.key === ' ' && !isTyped)
  const isGone = control.closest('[aria-hidden="true"]')
  if (!isPress || (event.timeStamp > heldUntil && !isGone)) return
  event.preventDefault()
  event.stopImmediatePropagation()
}

function makeCover() {
  window.addEventListener('keydown', holdKey, { capture: true })
  const layer = element('div', { position: 'fixed', inset: '0', zIndex: '2147483647', visibility: 'hidden' })
  layer.id = 'held-touches'
  document.body.append(layer)
  return layer
}

export const holdTouches: typeof onPhone.holdTouches = ms => {
  if (!hasPage()) return
  cover ??= makeCover()
  heldUntil = Math.max(heldUntil, performance.now() + ms)
  // By the page's own clock, so that the layer goes whatever the app does.
  cover.animate?.([{ visibility: 'visible' }, { visibility: 'visible' }], ms)
}

export const TouchGate: typeof onPhone.TouchGate = ({ onTouch, children }) => {
  useEffect(() => {
    const tell = ({ clientX, clientY }: PointerEvent) => onTouch({ x: clientX, y: clientY })
    window.addEventListener('pointerdown', tell, { capture: true })
    return () => window.removeEventListener('pointerdown', tell, { capture: true })
  }, [onTouch])
  return <>{children}</>
}
