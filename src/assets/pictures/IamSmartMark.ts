// Drawn by art/build.ts: change the drawing there.
import { picture } from '../drawing'

/**
 * A white head and shoulders stand on a teal rounded square. A white disc at the lower right
 * carries a tick in the square's own teal, so the two teal values need to change together to keep
 * matching.
 */
export const IamSmartMark = /* @__PURE__ */ picture('IamSmartMark', [24, 24], [
  { d: 'M8 2h8c3.31 0 6 2.69 6 6v8c0 3.31-2.69 6-6 6h-8c-3.31 0-6-2.69-6-6v-8c0-3.31 2.69-6 6-6z', fill: '#3ea18f' },
  { d: 'M10.5 6c1.55 0 2.8 1.25 2.8 2.8c0 1.55-1.25 2.8-2.8 2.8c-1.55 0-2.8-1.25-2.8-2.8c0-1.55 1.25-2.8 2.8-2.8zM5.5 17c.3-3.2 2.2-4.7 5-4.7c2.8 0 4.7 1.5 5 4.7z', fill: '#fff' },
  { d: 'M18 13c2.49 0 4.5 2.01 4.5 4.5c0 2.49-2.01 4.5-4.5 4.5c-2.49 0-4.5-2.01-4.5-4.5c0-2.49 2.01-4.5 4.5-4.5z', fill: '#fff' },
  { d: 'M16.2 17.6l1.3 1.3l2.3-2.5', stroke: '#3ea18f', strokeWidth: 1.6 },
])
