// Drawn by art/build.ts: change the drawing there.
import { picture } from '../drawing'

export const RingInner = /* @__PURE__ */ picture('RingInner', [125, 125], [
  { d: 'M62.5 0c34.5 0 62.5 28 62.5 62.5c0 34.5-28 62.5-62.5 62.5c-34.5 0-62.5-28-62.5-62.5c0-34.5 28-62.5 62.5-62.5z', fill: '#fff', opacity: 0.12 },
])
