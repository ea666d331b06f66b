// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const DocumentIcon = /* @__PURE__ */ icon('DocumentIcon', 24, [
  { d: 'M6 3h8l4 4v14h-12zM14 3v4h4', stroke: '#3c3c3c', strokeWidth: 2 },
  { d: 'M9 13h6M9 17h4', stroke: '#f00', strokeWidth: 2 },
])
