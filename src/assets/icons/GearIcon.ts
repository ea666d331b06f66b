// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

/**
 * Draws a six-toothed gear wheel as one closed grey outline, with a red hub ring of radius 2.5
 * centred on (12, 12).
 */
export const GearIcon = /* @__PURE__ */ icon('GearIcon', 24, [
  { d: 'M10 3h4l.6 2.7l2.3 1.3l2.6-.9l2 3.5l-2 1.8v1.2l2 1.8l-2 3.5l-2.6-.9l-2.3 1.3l-.6 2.7h-4l-.6-2.7l-2.3-1.3l-2.6 .9l-2-3.5l2-1.8v-1.2l-2-1.8l2-3.5l2.6 .9l2.3-1.3z', stroke: '#3c3c3c', strokeWidth: 2 },
  { d: 'M12 9.5c1.38 0 2.5 1.12 2.5 2.5c0 1.38-1.12 2.5-2.5 2.5c-1.38 0-2.5-1.12-2.5-2.5c0-1.38 1.12-2.5 2.5-2.5z', stroke: '#f00', strokeWidth: 2 },
])
