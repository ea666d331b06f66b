// Drawn by art/build.ts: change the drawing there.
import { picture } from '../drawing'

export const PlayerTab = /* @__PURE__ */ picture('PlayerTab', [84, 22], [
  { d: 'M0 0c14 0 16 22 32 22h20c16 0 18-22 32-22z', fill: '#fff' },
])
