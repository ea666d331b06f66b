// Drawn by art/build.ts: change the drawing there.
import { picture } from '../drawing'

export const RingMiddle = /* @__PURE__ */ picture('RingMiddle', [190, 190], [
  { d: 'M95 0c52.5 0 95 42.5 95 95c0 52.5-42.5 95-95 95c-52.5 0-95-42.5-95-95c0-52.5 42.5-95 95-95z', fill: '#fff', opacity: 0.1 },
])
