// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const PauseIcon = /* @__PURE__ */ icon('PauseIcon', 24, [
  { d: 'M8 5v14M16 5v14', stroke: '#3c3c3c', strokeWidth: 2 },
])
