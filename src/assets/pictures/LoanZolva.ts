// Drawn by art/build.ts: change the drawing there.
import { picture } from '../drawing'

/**
 * Draws five letter shapes as cyan strokes of one width, all standing on the baseline y 34. The
 * last letter takes two entries, a bowl and a stem, which meet at x 86.1; move one and the other
 * has to follow.
 */
export const LoanZolva = /* @__PURE__ */ picture('LoanZolva', [100, 50], [
  { d: 'M14.2 15h12.2l-12.5 19h12.9', stroke: '#00b4f0', strokeWidth: 3.73 },
  { d: 'M32.5 28.2c0-3.2 2.6-5.7 5.8-5.7c3.2 0 5.8 2.5 5.8 5.7c0 3.2-2.6 5.8-5.8 5.8c-3.2 0-5.8-2.6-5.8-5.8', stroke: '#00b4f0', strokeWidth: 3.73 },
  { d: 'M49.8 14.3v16.6c0 2.1 1 3.1 2.4 3.1', stroke: '#00b4f0', strokeWidth: 3.73 },
  { d: 'M58 22.5l5.4 11.5l5.4-11.5', stroke: '#00b4f0', strokeWidth: 3.73 },
  { d: 'M86.1 28.2c0-3.2-2.5-5.7-5.7-5.7c-3.2 0-5.8 2.5-5.8 5.7c0 3.2 2.6 5.8 5.8 5.8c3.2 0 5.7-2.6 5.7-5.8', stroke: '#00b4f0', strokeWidth: 3.73 },
  { d: 'M86.1 22.5v11.5', stroke: '#00b4f0', strokeWidth: 3.73 },
])
