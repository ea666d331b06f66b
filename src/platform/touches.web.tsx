import { useEffect } from 'react'
import { createHtmlElement, hasDocument } from './htmlDocument'
import type * as onPhone from './touches'

let cover: HTMLElement | undefined
let heldUntil = 0

/**
 * Ignores a key that would press a button while touches are blocked, or on a hidden screen. On a slow phone a button of
 * the old screen keeps the focus for some time. The time at which the key went down counts, even if the app handles the
 * event later.
 */
function blockKey(event: KeyboardEvent) {
  const control = event.target as Element
  const isTyped = control.matches('input, textarea')
  const isPress = event.key === 'Enter' || (event.key === ' ' && !isTyped)
  const isGone = control.closest('[aria-hidden="true"]')
  if (!isPress || (event.timeStamp > heldUntil && !isGone)) return
  event.preventDefault()
  event.stopImmediatePropagation()
}

function makeCover() {
  window.addEventListener('keydown', blockKey, { capture: true })
  const layer = createHtmlElement('div', { position: 'fixed', inset: '0', zIndex: '2147483647', visibility: 'hidden' })
  layer.id = 'held-touches'
  document.body.append(layer)
  return layer
}

/**
 * Ignores all touches for `ms` milliseconds, and all keys that would press a button. Call it when the screen changes.
 */
export const blockTouches: typeof onPhone.blockTouches = ms => {
  if (!hasDocument()) return
  cover ??= makeCover()
  heldUntil = Math.max(heldUntil, performance.now() + ms)
  // An animation runs even while the app is busy, so the layer disappears in time.
  cover.animate?.([{ visibility: 'visible' }, { visibility: 'visible' }], ms)
}

const BUTTONS = 'button, a[href], [tabindex="0"]'
/** Also the elements that can't be reached by keyboard, such as the label beside a checkbox. */
const PRESSABLE = 'button, a[href], [tabindex]'
/** In pixels. If the finger moves further, the user has changed their mind. */
const MAX_SLIP = 10

let lastTouch: { x: number; y: number; target: Element; button: HTMLElement | null } | undefined

/**
 * Makes a browser press the button on which the touch began, or none, as phones do. A browser presses what is under the
 * finger at the end of the touch. That can be another button, or nothing: if a popup opens, a message moves the screen
 * or touches are blocked in the meantime.
 */
function pressWhereTouchBegan(click: MouseEvent) {
  const touch = lastTouch
  lastTouch = undefined
  const isFromKey = !click.detail
  if (!touch || isFromKey) return
  const { x, y, target, button } = touch
  const under = click.target as Element
  if (button ? button.contains(under) : (under.closest(PRESSABLE)?.contains(target) ?? true)) return
  click.preventDefault()
  click.stopImmediatePropagation()
  if (button && Math.hypot(click.clientX - x, click.clientY - y) <= MAX_SLIP && isUncovered(button)) button.click()
}

/**
 * A touch that scrolls doesn't press anything. It is cleared, because a screen reader's click has no touch before it.
 */
const clearTouch = () => void (lastTouch = undefined)

/** Returns false if something covers the button, or if it was removed. */
function isUncovered(button: HTMLElement) {
  const { left, top, width, height } = button.getBoundingClientRect()
  return button.contains(document.elementFromPoint(left + width / 2, top + height / 2))
}

/** Reports each touch to `onTouch`. Also makes sure that a touch presses only the button on which it began. */
export const TouchGate: typeof onPhone.TouchGate = ({ onTouch, children }) => {
  useEffect(() => {
    function recordTouch(event: PointerEvent) {
      const { clientX: x, clientY: y } = event
      const target = event.target as Element
      lastTouch = { x, y, target, button: target.closest(BUTTONS) }
      onTouch({ x, y })
    }
    window.addEventListener('pointerdown', recordTouch, { capture: true })
    window.addEventListener('pointercancel', clearTouch, { capture: true })
    window.addEventListener('click', pressWhereTouchBegan, { capture: true })
    return () => {
      window.removeEventListener('pointerdown', recordTouch, { capture: true })
      window.removeEventListener('pointercancel', clearTouch, { capture: true })
      window.removeEventListener('click', pressWhereTouchBegan, { capture: true })
    }
  }, [onTouch])
  return <>{children}</>
}
