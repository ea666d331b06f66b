// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const PopUpCloseIcon = /* @__PURE__ */ icon('PopUpCloseIcon', 24, [
  { d: 'M6 6l12 12M18 6l-12 12', stroke: '#3c3c3c', strokeWidth: 2 },
])
