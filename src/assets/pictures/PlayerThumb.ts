// Drawn by art/build.ts: change the drawing there.
import { picture } from '../drawing'

export const PlayerThumb = /* @__PURE__ */ picture('PlayerThumb', [12, 12], [
  { d: 'M6 0c3.31 0 6 2.69 6 6c0 3.31-2.69 6-6 6c-3.31 0-6-2.69-6-6c0-3.31 2.69-6 6-6z', fill: '#f00' },
  { d: 'M6 4c1.1 0 2 .9 2 2c0 1.1-.9 2-2 2c-1.1 0-2-.9-2-2c0-1.1 .9-2 2-2z', fill: '#fff' },
])
