// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const TransferIcon = /* @__PURE__ */ icon('TransferIcon', 24, [
  { d: 'M4 8h15M15 4l4 4l-4 4', stroke: '#3c3c3c', strokeWidth: 2 },
  { d: 'M20 16h-15M9 12l-4 4l4 4', stroke: '#f00', strokeWidth: 2 },
])
