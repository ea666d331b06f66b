// Drawn by art/build.ts: change the drawing there.
import { picture } from '../drawing'

/**
 * Draws a small shop front: a pale rounded wall, a green awning that widens downwards with two
 * orange stripes, and a green numeral on the wall.
 */
export const RepayAtSevenEleven = /* @__PURE__ */ picture('RepayAtSevenEleven', [28, 28], [
  { d: 'M6 10h16c1.1 0 2 .9 2 2v12c0 1.1-.9 2-2 2h-16c-1.1 0-2-.9-2-2v-12c0-1.1 .9-2 2-2z', fill: '#f5f5f5' },
  { d: 'M5 2h18l3 8h-24z', fill: '#008061' },
  { d: 'M8 2h4l-1 8h-5zM16 2h4l2 8h-5z', fill: '#faa71a' },
  { d: 'M10 14h8l-4.5 9', stroke: '#008061', strokeWidth: 3 },
])
