// Drawn by art/build.ts: change the drawing there.
import { picture } from '../drawing'

/**
 * Three white discs share the centre (187.5, 187.5), with radii 186, 142 and 98. Each has opacity
 * 0.4, so where they overlap the white builds up inwards: 0.4, then 0.64, then about 0.78.
 */
export const OfferRipple = /* @__PURE__ */ picture('OfferRipple', [375, 375], [
  { d: 'M187.5 1.5c102.7 0 186 83.3 186 186c0 102.7-83.3 186-186 186c-102.7 0-186-83.3-186-186c0-102.7 83.3-186 186-186z', fill: '#fff', opacity: 0.4 },
  { d: 'M187.5 45.5c78.4 0 142 63.6 142 142c0 78.4-63.6 142-142 142c-78.4 0-142-63.6-142-142c0-78.4 63.6-142 142-142z', fill: '#fff', opacity: 0.4 },
  { d: 'M187.5 89.5c54.1 0 98 43.9 98 98c0 54.1-43.9 98-98 98c-54.1 0-98-43.9-98-98c0-54.1 43.9-98 98-98z', fill: '#fff', opacity: 0.4 },
])
