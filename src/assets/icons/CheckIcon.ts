// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const CheckIcon = /* @__PURE__ */ icon('CheckIcon', 24, [
  { d: 'M5 12.5l4.5 4.5l9.5-9.5', stroke: '#3c3c3c', strokeWidth: 2 },
])
