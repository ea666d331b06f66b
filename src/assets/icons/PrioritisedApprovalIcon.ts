// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const PrioritisedApprovalIcon = /* @__PURE__ */ icon('PrioritisedApprovalIcon', 24, [
  { d: 'M12 3c3.31 0 6 2.69 6 6c0 3.31-2.69 6-6 6c-3.31 0-6-2.69-6-6c0-3.31 2.69-6 6-6zM8.5 14l-1.5 7l5-2.5l5 2.5l-1.5-7', stroke: '#3c3c3c', strokeWidth: 2 },
  { d: 'M9.5 9l2 2l3-3.5', stroke: '#f00', strokeWidth: 2 },
])
