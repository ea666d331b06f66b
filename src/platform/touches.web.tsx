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

const BUTTONS = 'button, a[href], [tabindex="0"]'
/** Also what no key leads to, such as the words beside a box. */
const PRESSABLE = 'button, a[href], [tabindex]'
/** Further away somebody has changed their mind. */
const SLIP = 10

let touched: { x: number; y: number; target: Element; button: HTMLElement | null } | undefined

/**
 * Phones press the button that the finger went down on, or none. A browser presses what lies there when the finger comes up:
 * while a popup rises, a message moves the page or touches are held, that is another button, or nothing.
 */
function pressTouched(click: MouseEvent) {
  const touch = touched
  touched = undefined
  const isFromKey = !click.detail
  if (!touch || isFromKey) return
  const { x, y, target, button } = touch
  const under = click.target as Element
  if (button ? button.contains(under) : (under.closest(PRESSABLE)?.contains(target) ?? true)) return
  click.preventDefault()
  click.stopImmediatePropagation()
  if (button && Math.hypot(click.clientX - x, click.clientY - y) <= SLIP && isInReach(button)) button.click()
}

/** A finger that scrolls presses nothing. What a screen reader presses next begins without one. */
const forget = () => void (touched = undefined)

/** Something may have covered it meanwhile, or it is gone. */
function isInReach(button: HTMLElement) {
  const { left, top, width, height } = button.getBoundingClientRect()
  return button.contains(document.elementFromPoint(left + width / 2, top + height / 2))
}

export const TouchGate: typeof onPhone.TouchGate = ({ onTouch, children }) => {
  useEffect(() => {
    function tell(event: PointerEvent) {
      const { clientX: x, clientY: y } = event
      const target = event.target as Element
      touched = { x, y, target, button: target.closest(BUTTONS) }
      onTouch({ x, y })
    }
    window.addEventListener('pointerdown', tell, { capture: true })
    window.addEventListener('pointercancel', forget, { capture: true })
    window.addEventListener('click', pressTouched, { capture: true })
    return () => {
      window.removeEventListener('pointerdown', tell, { capture: true })
      window.removeEventListener('pointercancel', forget, { capture: true })
      window.removeEventListener('click', pressTouched, { capture: true })
    }
  }, [onTouch])
  return <>{children}</>
}
