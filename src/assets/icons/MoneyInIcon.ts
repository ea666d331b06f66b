// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const MoneyInIcon = /* @__PURE__ */ icon('MoneyInIcon', 24, [
  { d: 'M4 20h16', stroke: '#3c3c3c', strokeWidth: 2 },
  { d: 'M17 5l-9 9M8 7v7h7', stroke: '#f00', strokeWidth: 2 },
])
