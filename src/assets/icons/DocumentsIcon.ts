// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const DocumentsIcon = /* @__PURE__ */ icon('DocumentsIcon', 24, [
  { d: 'M8 3h7l4 4v11h-11zM15 3v4h4M5 7v14h10', stroke: '#3c3c3c', strokeWidth: 2 },
  { d: 'M11 11.5h5M11 14.5h3', stroke: '#f00', strokeWidth: 2 },
])
