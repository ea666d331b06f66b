// Drawn by art/build.ts: change the drawing there.
import { picture } from '../drawing'

export const PlayerPanel = /* @__PURE__ */ picture('PlayerPanel', [276, 28], [
  { d: 'M0 0c21 0 21 28 42 28h192c21 0 21-28 42-28z', fill: '#fff' },
], 'stretch')
