// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const SecurityIcon = /* @__PURE__ */ icon('SecurityIcon', 24, [
  { d: 'M12 3l-7 3v5c0 5 3 8 7 10c4-2 7-5 7-10v-5z', stroke: '#3c3c3c', strokeWidth: 2 },
  { d: 'M9 12l2 2l4-4', stroke: '#f00', strokeWidth: 2 },
])
