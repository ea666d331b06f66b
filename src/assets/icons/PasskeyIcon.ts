// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const PasskeyIcon = /* @__PURE__ */ icon('PasskeyIcon', 24, [
  { d: 'M8 7.5c2.49 0 4.5 2.01 4.5 4.5c0 2.49-2.01 4.5-4.5 4.5c-2.49 0-4.5-2.01-4.5-4.5c0-2.49 2.01-4.5 4.5-4.5zM12.5 12h8.5', stroke: '#3c3c3c', strokeWidth: 2 },
  { d: 'M17 12v3.5M21 12v3', stroke: '#f00', strokeWidth: 2 },
])
