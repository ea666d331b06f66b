// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const CloseIcon = /* @__PURE__ */ icon('CloseIcon', 12, [
  { d: 'M1.5 1.5l9 9M10.5 1.5l-9 9', stroke: '#3c3c3c', strokeWidth: 2 },
])
