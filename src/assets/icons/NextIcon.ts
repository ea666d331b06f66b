// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const NextIcon = /* @__PURE__ */ icon('NextIcon', 24, [
  { d: 'M4 12h16M14 6l6 6l-6 6', stroke: '#3c3c3c', strokeWidth: 2 },
])
