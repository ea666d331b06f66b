// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const CreditLimitIcon = /* @__PURE__ */ icon('CreditLimitIcon', 24, [
  { d: 'M3 21h18M6 17v-3M12 17v-5M18 17v-8', stroke: '#3c3c3c', strokeWidth: 2 },
  { d: 'M5 9l5-4l4 2l6-4.5', stroke: '#f00', strokeWidth: 2 },
])
