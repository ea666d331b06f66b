// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

/**
 * A grey hand with one raised finger sits below a red arrow that runs left from x 17 to its tip at
 * x 5.
 */
export const SwipeLeftIcon = /* @__PURE__ */ icon('SwipeLeftIcon', 24, [
  { d: 'M10 17.5v-8.2c0-.83 .67-1.5 1.5-1.5c.83 0 1.5 .67 1.5 1.5v4.2l4.7 1c1.03 .25 1.69 1.26 1.5 2.3l-.7 3.2c-.23 .91-1.06 1.53-2 1.5h-3.7c-.89-.01-1.74-.41-2.3-1.1l-3.5-3.9', stroke: '#3c3c3c', strokeWidth: 2 },
  { d: 'M17 4.5h-12M8 1.5l-3 3l3 3', stroke: '#f00', strokeWidth: 2 },
])
