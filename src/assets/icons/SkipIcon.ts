// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const SkipIcon = /* @__PURE__ */ icon('SkipIcon', 24, [
  { d: 'M5 6l6 6l-6 6', stroke: '#3c3c3c', strokeWidth: 2 },
  { d: 'M13 6l6 6l-6 6', stroke: '#f00', strokeWidth: 2 },
])
