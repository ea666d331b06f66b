// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const ExpandIcon = /* @__PURE__ */ icon('ExpandIcon', 24, [
  { d: 'M12 6v12M6 12h12', stroke: '#3c3c3c', strokeWidth: 2 },
])
