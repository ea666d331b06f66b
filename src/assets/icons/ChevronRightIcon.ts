// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const ChevronRightIcon = /* @__PURE__ */ icon('ChevronRightIcon', 16, [
  { d: 'M6 3l5 5l-5 5', stroke: '#3c3c3c', strokeWidth: 2 },
])
