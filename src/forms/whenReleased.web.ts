import { hasPage } from '@/platform/page'
import type * as phone from './whenReleased'

let isHeld = false
const waiting = new Set<() => void>()

function release() {
  isHeld = false
  for (const act of waiting) act()
  waiting.clear()
}

// A press takes the focus as it begins. If the page moved then, it would end on something else, and count for nothing.
if (hasPage()) {
  // The others bring up a menu, and nobody hears of their release.
  document.addEventListener('mousedown', ({ button }) => (isHeld = button === 0), true)
  // The click follows in the same breath.
  for (const end of ['mouseup', 'dragend'] as const) document.addEventListener(end, () => setTimeout(release), true)
}

export const whenReleased: typeof phone.whenReleased = act => {
  if (isHeld) waiting.add(act)
  else act()
}
