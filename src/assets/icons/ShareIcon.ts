// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

/**
 * Three grey rings of radius 3 are joined by two red links. The links start and end about 3 units
 * from the ring centres, so they meet the rims without crossing the rings.
 */
export const ShareIcon = /* @__PURE__ */ icon('ShareIcon', 24, [
  { d: 'M6 9c1.66 0 3 1.34 3 3c0 1.66-1.34 3-3 3c-1.66 0-3-1.34-3-3c0-1.66 1.34-3 3-3zM17.5 2.5c1.66 0 3 1.34 3 3c0 1.66-1.34 3-3 3c-1.66 0-3-1.34-3-3c0-1.66 1.34-3 3-3zM17.5 15.5c1.66 0 3 1.34 3 3c0 1.66-1.34 3-3 3c-1.66 0-3-1.34-3-3c0-1.66 1.34-3 3-3z', stroke: '#3c3c3c', strokeWidth: 2 },
  { d: 'M8.7 10.5l6.2-3.5M8.7 13.5l6.2 3.5', stroke: '#f00', strokeWidth: 2 },
])
