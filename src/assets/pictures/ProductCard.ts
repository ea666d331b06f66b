// Drawn by art/build.ts: change the drawing there.
import { picture } from '../drawing'

/**
 * Draws a purple bank card with a yellow chip and a white line. A black copy sits 1 unit lower,
 * leaving a thin dark rim along the bottom of the 18-unit box.
 */
export const ProductCard = /* @__PURE__ */ picture('ProductCard', [28, 18], [
  { d: 'M3 1h22c1.66 0 3 1.34 3 3v11c0 1.66-1.34 3-3 3h-22c-1.66 0-3-1.34-3-3v-11c0-1.66 1.34-3 3-3z', fill: '#000' },
  { d: 'M3 0h22c1.66 0 3 1.34 3 3v11c0 1.66-1.34 3-3 3h-22c-1.66 0-3-1.34-3-3v-11c0-1.66 1.34-3 3-3z', fill: '#6f04da' },
  { d: 'M4 3.5h4c.55 0 1 .45 1 1v2.5c0 .55-.45 1-1 1h-4c-.55 0-1-.45-1-1v-2.5c0-.55 .45-1 1-1z', fill: '#ffe200' },
  { d: 'M3 13h9', stroke: '#fff', strokeWidth: 1.5 },
])
