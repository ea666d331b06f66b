// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const ChevronDownIcon = /* @__PURE__ */ icon('ChevronDownIcon', 16, [
  { d: 'M3 6l5 5l5-5', stroke: '#3c3c3c', strokeWidth: 2 },
])
