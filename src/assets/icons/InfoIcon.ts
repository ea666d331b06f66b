// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const InfoIcon = /* @__PURE__ */ icon('InfoIcon', 24, [
  { d: 'M12 3c4.97 0 9 4.03 9 9c0 4.97-4.03 9-9 9c-4.97 0-9-4.03-9-9c0-4.97 4.03-9 9-9z', stroke: '#3c3c3c', strokeWidth: 2 },
  { d: 'M12 11v5M12 7.7v.1', stroke: '#f00', strokeWidth: 2 },
])
