// Drawn by art/build.ts: change the drawing there.
import { picture } from '../drawing'

export const ScrollMarker = /* @__PURE__ */ picture('ScrollMarker', [20, 34], [
  { d: 'M10 2c5.52 0 10 4.48 10 10v12c0 5.52-4.48 10-10 10c-5.52 0-10-4.48-10-10v-12c0-5.52 4.48-10 10-10z', fill: '#df0000' },
  { d: 'M10 0c5.52 0 10 4.48 10 10v12c0 5.52-4.48 10-10 10c-5.52 0-10-4.48-10-10v-12c0-5.52 4.48-10 10-10z', fill: '#f00' },
  { d: 'M6.5 12l3.5-3.5l3.5 3.5M6.5 20l3.5 3.5l3.5-3.5', stroke: '#fff', strokeWidth: 2 },
])
