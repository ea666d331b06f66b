// Drawn by art/build.ts: change the drawing there.
import { picture } from '../drawing'

/**
 * One tag shape, pointed at the right, is given twice: a white 6-unit stroke, then a grey fill.
 * Change both paths together, or the border leaves the fill.
 */
export const CurrentOffer = /* @__PURE__ */ picture('CurrentOffer', [206, 44], [
  { d: 'M10 0h176c3.3 0 5.8 1.3 7.5 4l9 14c1.7 2.7 1.7 5.3 0 8l-9 14c-1.7 2.7-4.2 4-7.5 4h-176c-5.5 0-10-4.5-10-10v-24c0-5.5 4.5-10 10-10z', stroke: '#fff', strokeWidth: 6 },
  { d: 'M10 0h176c3.3 0 5.8 1.3 7.5 4l9 14c1.7 2.7 1.7 5.3 0 8l-9 14c-1.7 2.7-4.2 4-7.5 4h-176c-5.5 0-10-4.5-10-10v-24c0-5.5 4.5-10 10-10z', fill: '#f0f0f0' },
], 'stretch')
