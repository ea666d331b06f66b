// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const BackIcon = /* @__PURE__ */ icon('BackIcon', 12, [
  { d: 'M8 1l-5 5l5 5', stroke: '#3c3c3c', strokeWidth: 2 },
])
