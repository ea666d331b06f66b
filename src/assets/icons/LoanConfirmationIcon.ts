// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const LoanConfirmationIcon = /* @__PURE__ */ icon('LoanConfirmationIcon', 24, [
  { d: 'M12 3h-6v18h12v-8M9 9h3M9 13h3M9 17h6', stroke: '#3c3c3c', strokeWidth: 2 },
  { d: 'M14.5 6l2.5 2.5l4.5-4.5', stroke: '#f00', strokeWidth: 2 },
])
