// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const EyeShownIcon = /* @__PURE__ */ icon('EyeShownIcon', 24, [
  { d: 'M2.5 12c2-4 5.5-6 9.5-6c4 0 7.5 2 9.5 6c-2 4-5.5 6-9.5 6c-4 0-7.5-2-9.5-6z', stroke: '#3c3c3c', strokeWidth: 2 },
  { d: 'M12 9.5c1.38 0 2.5 1.12 2.5 2.5c0 1.38-1.12 2.5-2.5 2.5c-1.38 0-2.5-1.12-2.5-2.5c0-1.38 1.12-2.5 2.5-2.5z', stroke: '#f00', strokeWidth: 2 },
])
