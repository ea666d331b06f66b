import { hasDocument } from '@/platform/htmlDocument'
import type * as phone from './afterMouseRelease'

let isHeld = false
const waiting = new Set<() => void>()

function release() {
  isHeld = false
  for (const act of waiting) act()
  waiting.clear()
}

// The focus moves as soon as the mouse button goes down. If the layout changed then, the button would be released over
// another element, and the browser would send no click.
if (hasDocument()) {
  // The right mouse button opens a menu, and then its release may not be reported.
  document.addEventListener('mousedown', ({ button }) => (isHeld = button === 0), true)
  // The timeout lets the click, which follows at once, come first.
  for (const end of ['mouseup', 'dragend'] as const) document.addEventListener(end, () => setTimeout(release), true)
}

/** Calls `act` once the main mouse button is released, or at once if it isn't pressed. */
export const afterMouseRelease: typeof phone.afterMouseRelease = act => {
  if (isHeld) waiting.add(act)
  else act()
}
