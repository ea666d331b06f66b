// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const FingerprintIcon = /* @__PURE__ */ icon('FingerprintIcon', 24, [
  { d: 'M5 15v-4c0-3.87 3.13-7 7-7c3.87 0 7 3.13 7 7v5M8.5 19.5c-.4-1.5-.5-3-.5-4.5v-4c0-2.21 1.79-4 4-4c2.21 0 4 1.79 4 4v4c0 2 .2 3.5 .7 5', stroke: '#3c3c3c', strokeWidth: 2 },
  { d: 'M12 11v4.5c0 2 .3 3.7 .8 5.5', stroke: '#f00', strokeWidth: 2 },
])
