// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const PromotionsIcon = /* @__PURE__ */ icon('PromotionsIcon', 24, [
  { d: 'M5 12v8h14v-8M3 8h18v4h-18z', stroke: '#3c3c3c', strokeWidth: 2 },
  { d: 'M12 8v12M12 8c-4 0-5.5-1.5-5-3c.5-1.5 3.5-1.5 5 3c1.5-4.5 4.5-4.5 5-3c.5 1.5-1 3-5 3z', stroke: '#f00', strokeWidth: 2 },
])
