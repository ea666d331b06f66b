// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const LoanServicesIcon = /* @__PURE__ */ icon('LoanServicesIcon', 24, [
  { d: 'M4 11h16M6 11v7M10 11v7M14 11v7M18 11v7M3 21h18M12 3l-9 5v3h18v-3z', stroke: '#3c3c3c', strokeWidth: 2 },
  { d: 'M12 7v.1', stroke: '#f00', strokeWidth: 2 },
])
