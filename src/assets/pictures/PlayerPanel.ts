// Drawn by art/build.ts: change the drawing there.
import { picture } from '../drawing'

/**
 * Draws a white panel, narrowing downwards, with a soft shadow beneath. The shadow is eight faint
 * black copies of the panel, shifted down by 8 to 1 units; they add up to about 0.16 opacity near
 * the edge and thin out below. The 28-unit panel plus the 8-unit shift fills the height of 36.
 */
export const PlayerPanel = /* @__PURE__ */ picture('PlayerPanel', [276, 36], [
  { d: 'M0 8c21 0 21 28 42 28h192c21 0 21-28 42-28z', fill: '#000', opacity: 0.022 },
  { d: 'M0 7c21 0 21 28 42 28h192c21 0 21-28 42-28z', fill: '#000', opacity: 0.022 },
  { d: 'M0 6c21 0 21 28 42 28h192c21 0 21-28 42-28z', fill: '#000', opacity: 0.022 },
  { d: 'M0 5c21 0 21 28 42 28h192c21 0 21-28 42-28z', fill: '#000', opacity: 0.022 },
  { d: 'M0 4c21 0 21 28 42 28h192c21 0 21-28 42-28z', fill: '#000', opacity: 0.022 },
  { d: 'M0 3c21 0 21 28 42 28h192c21 0 21-28 42-28z', fill: '#000', opacity: 0.022 },
  { d: 'M0 2c21 0 21 28 42 28h192c21 0 21-28 42-28z', fill: '#000', opacity: 0.022 },
  { d: 'M0 1c21 0 21 28 42 28h192c21 0 21-28 42-28z', fill: '#000', opacity: 0.022 },
  { d: 'M0 0c21 0 21 28 42 28h192c21 0 21-28 42-28z', fill: '#fff' },
], 'stretch')
