// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const EditIcon = /* @__PURE__ */ icon('EditIcon', 24, [
  { d: 'M4 20h4l11-11l-4-4l-11 11z', stroke: '#3c3c3c', strokeWidth: 2 },
  { d: 'M13 7l4 4', stroke: '#f00', strokeWidth: 2 },
])
