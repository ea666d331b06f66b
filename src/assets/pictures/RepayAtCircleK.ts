// Drawn by art/build.ts: change the drawing there.
import { picture } from '../drawing'

export const RepayAtCircleK = /* @__PURE__ */ picture('RepayAtCircleK', [28, 28], [
  { d: 'M14 1c7.18 0 13 5.82 13 13c0 7.18-5.82 13-13 13c-7.18 0-13-5.82-13-13c0-7.18 5.82-13 13-13z', fill: '#ef2a24' },
  { d: 'M10.5 8v12M18.5 8l-7.5 6l7.5 6', stroke: '#fff', strokeWidth: 3.2 },
])
