// Drawn by art/build.ts: change the drawing there.
import { picture } from '../drawing'

/**
 * Builds a small white tab and its shadow as PlayerPanel does, with eight black copies shifted
 * down by 8 to 1 units and the white shape last. The tab is 22 units high, so the lowest copy ends
 * at 30, the box height. A new outline has to go into all nine paths.
 */
export const PlayerTab = /* @__PURE__ */ picture('PlayerTab', [84, 30], [
  { d: 'M0 8c14 0 16 22 32 22h20c16 0 18-22 32-22z', fill: '#000', opacity: 0.022 },
  { d: 'M0 7c14 0 16 22 32 22h20c16 0 18-22 32-22z', fill: '#000', opacity: 0.022 },
  { d: 'M0 6c14 0 16 22 32 22h20c16 0 18-22 32-22z', fill: '#000', opacity: 0.022 },
  { d: 'M0 5c14 0 16 22 32 22h20c16 0 18-22 32-22z', fill: '#000', opacity: 0.022 },
  { d: 'M0 4c14 0 16 22 32 22h20c16 0 18-22 32-22z', fill: '#000', opacity: 0.022 },
  { d: 'M0 3c14 0 16 22 32 22h20c16 0 18-22 32-22z', fill: '#000', opacity: 0.022 },
  { d: 'M0 2c14 0 16 22 32 22h20c16 0 18-22 32-22z', fill: '#000', opacity: 0.022 },
  { d: 'M0 1c14 0 16 22 32 22h20c16 0 18-22 32-22z', fill: '#000', opacity: 0.022 },
  { d: 'M0 0c14 0 16 22 32 22h20c16 0 18-22 32-22z', fill: '#fff' },
])
