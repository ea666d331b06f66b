// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const PlayIcon = /* @__PURE__ */ icon('PlayIcon', 24, [
  { d: 'M7 5v14l12-7z', stroke: '#3c3c3c', strokeWidth: 2 },
])
