// Drawn by art/build.ts: change the drawing there.
import { picture } from '../drawing'

export const RingOuter = /* @__PURE__ */ picture('RingOuter', [250, 250], [
  { d: 'M125 0c69 0 125 56 125 125c0 69-56 125-125 125c-69 0-125-56-125-125c0-69 56-125 125-125z', fill: '#fff', opacity: 0.08 },
])
