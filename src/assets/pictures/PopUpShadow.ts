// Drawn by art/build.ts: change the drawing there.
import { picture } from '../drawing'

/**
 * Draws only a shadow, from six faint black round-topped shapes set 2 units apart. Their tops run
 * from y 14 up to y 4, so the shade fades upwards. The 12-unit strip under each carries it past
 * the bottom edge at 42.
 */
export const PopUpShadow = /* @__PURE__ */ picture('PopUpShadow', [320, 42], [
  { d: 'M0 42c0-17 12-28 28-28h264c16 0 28 11 28 28zM0 42h320v12h-320z', fill: '#000', opacity: 0.014 },
  { d: 'M0 40c0-17 12-28 28-28h264c16 0 28 11 28 28zM0 40h320v12h-320z', fill: '#000', opacity: 0.014 },
  { d: 'M0 38c0-17 12-28 28-28h264c16 0 28 11 28 28zM0 38h320v12h-320z', fill: '#000', opacity: 0.014 },
  { d: 'M0 36c0-17 12-28 28-28h264c16 0 28 11 28 28zM0 36h320v12h-320z', fill: '#000', opacity: 0.014 },
  { d: 'M0 34c0-17 12-28 28-28h264c16 0 28 11 28 28zM0 34h320v12h-320z', fill: '#000', opacity: 0.014 },
  { d: 'M0 32c0-17 12-28 28-28h264c16 0 28 11 28 28zM0 32h320v12h-320z', fill: '#000', opacity: 0.014 },
], 'stretch')
