// Drawn by art/build.ts: change the drawing there.
import { picture } from '../drawing'

/**
 * Draws a white round-topped edge with a shadow above it. The white shape is RoundedTop's outline
 * moved down 10 units, which leaves room for five faint black copies whose tops step from y 0 to y
 * 8, darkening towards the white.
 */
export const RoundedTopShadow = /* @__PURE__ */ picture('RoundedTopShadow', [375, 40], [
  { d: 'M0 30c0-17 13-30 30-30h315c17 0 30 13 30 30zM0 30h375v10h-375z', fill: '#000', opacity: 0.018 },
  { d: 'M0 32c0-17 13-30 30-30h315c17 0 30 13 30 30zM0 32h375v10h-375z', fill: '#000', opacity: 0.018 },
  { d: 'M0 34c0-17 13-30 30-30h315c17 0 30 13 30 30zM0 34h375v10h-375z', fill: '#000', opacity: 0.018 },
  { d: 'M0 36c0-17 13-30 30-30h315c17 0 30 13 30 30zM0 36h375v10h-375z', fill: '#000', opacity: 0.018 },
  { d: 'M0 38c0-17 13-30 30-30h315c17 0 30 13 30 30zM0 38h375v10h-375z', fill: '#000', opacity: 0.018 },
  { d: 'M0 40c0-17 13-30 30-30h315c17 0 30 13 30 30z', fill: '#fff' },
], 'stretch')
