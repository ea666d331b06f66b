// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const CollapseIcon = /* @__PURE__ */ icon('CollapseIcon', 24, [
  { d: 'M6 12h12', stroke: '#3c3c3c', strokeWidth: 2 },
])
