// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const ReferralIcon = /* @__PURE__ */ icon('ReferralIcon', 24, [
  { d: 'M9 4.5c1.93 0 3.5 1.57 3.5 3.5c0 1.93-1.57 3.5-3.5 3.5c-1.93 0-3.5-1.57-3.5-3.5c0-1.93 1.57-3.5 3.5-3.5zM3 20c0-4 2.5-6 6-6c3.5 0 6 2 6 6', stroke: '#3c3c3c', strokeWidth: 2 },
  { d: 'M18.5 7v6M15.5 10h6', stroke: '#f00', strokeWidth: 2 },
])
