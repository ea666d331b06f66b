// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const IncomeIcon = /* @__PURE__ */ icon('IncomeIcon', 24, [
  { d: 'M5 6h14c1.1 0 2 .9 2 2v8c0 1.1-.9 2-2 2h-14c-1.1 0-2-.9-2-2v-8c0-1.1 .9-2 2-2z', stroke: '#3c3c3c', strokeWidth: 2 },
  { d: 'M12 9.5c1.38 0 2.5 1.12 2.5 2.5c0 1.38-1.12 2.5-2.5 2.5c-1.38 0-2.5-1.12-2.5-2.5c0-1.38 1.12-2.5 2.5-2.5z', stroke: '#f00', strokeWidth: 2 },
])
