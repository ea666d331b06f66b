// Drawn by art/build.ts: change the drawing there.
import { picture } from '../drawing'

export const RoundedTop = /* @__PURE__ */ picture('RoundedTop', [375, 30], [
  { d: 'M0 30c0-17 13-30 30-30h315c17 0 30 13 30 30z', fill: '#fff' },
], 'stretch')
