// Drawn by art/build.ts: change the drawing there.
import { picture } from '../drawing'

/**
 * Draws a smiling face inside four scan-frame corners on a pale disc, with a green tick badge at
 * the lower right. The badge has centre (41, 41) and radius 9, so it just touches the right and
 * bottom edges of the 50-unit box.
 */
export const Biometrics = /* @__PURE__ */ picture('Biometrics', [50, 50], [
  { d: 'M25 0c13.81 0 25 11.19 25 25c0 13.81-11.19 25-25 25c-13.81 0-25-11.19-25-25c0-13.81 11.19-25 25-25z', fill: '#ffeded' },
  { d: 'M13.75 20v-2.5c0-2.07 1.68-3.75 3.75-3.75h2.5M30 13.75h2.5c2.07 0 3.75 1.68 3.75 3.75v2.5M36.25 30v2.5c0 2.07-1.68 3.75-3.75 3.75h-2.5M20 36.25h-2.5c-2.07 0-3.75-1.68-3.75-3.75v-2.5', stroke: '#3c3c3c', strokeWidth: 2.25 },
  { d: 'M20.63 21.25v1.25M29.38 21.25v1.25M25.38 21.25v4.5h-1.25', stroke: '#3c3c3c', strokeWidth: 2.25 },
  { d: 'M20.63 29.38c2.5 2 6.25 2 8.75 0', stroke: '#f00', strokeWidth: 2.25 },
  { d: 'M41 32c4.97 0 9 4.03 9 9c0 4.97-4.03 9-9 9c-4.97 0-9-4.03-9-9c0-4.97 4.03-9 9-9z', fill: '#33c733' },
  { d: 'M37.9 41l2.52 2.52l5.04-5.04', stroke: '#fff', strokeWidth: 2.16 },
])
