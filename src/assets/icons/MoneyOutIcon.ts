// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const MoneyOutIcon = /* @__PURE__ */ icon('MoneyOutIcon', 24, [
  { d: 'M4 20h16', stroke: '#3c3c3c', strokeWidth: 2 },
  { d: 'M8 14l9-9M10 5h7v7', stroke: '#f00', strokeWidth: 2 },
])
