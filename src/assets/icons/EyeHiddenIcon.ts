// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const EyeHiddenIcon = /* @__PURE__ */ icon('EyeHiddenIcon', 24, [
  { d: 'M2.5 10c2 4 5.5 6 9.5 6c4 0 7.5-2 9.5-6M5.5 14l-2 2.5M18.5 14l2 2.5M12 16v3.5', stroke: '#3c3c3c', strokeWidth: 2 },
])
