// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const CompanyIcon = /* @__PURE__ */ icon('CompanyIcon', 24, [
  { d: 'M6 8h12c1.66 0 3 1.34 3 3v6c0 1.66-1.34 3-3 3h-12c-1.66 0-3-1.34-3-3v-6c0-1.66 1.34-3 3-3zM9 8v-2c0-1.1 .9-2 2-2h2c1.1 0 2 .9 2 2v2', stroke: '#3c3c3c', strokeWidth: 2 },
  { d: 'M3 13.5h18', stroke: '#f00', strokeWidth: 2 },
])
