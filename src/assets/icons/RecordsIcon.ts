// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const RecordsIcon = /* @__PURE__ */ icon('RecordsIcon', 24, [
  { d: 'M9 6h11M9 12h11M9 18h11', stroke: '#3c3c3c', strokeWidth: 2 },
  { d: 'M4.5 6h.1M4.5 12h.1M4.5 18h.1', stroke: '#f00', strokeWidth: 2 },
])
