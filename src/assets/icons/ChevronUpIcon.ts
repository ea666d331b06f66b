// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const ChevronUpIcon = /* @__PURE__ */ icon('ChevronUpIcon', 16, [
  { d: 'M3 10l5-5l5 5', stroke: '#3c3c3c', strokeWidth: 2 },
])
