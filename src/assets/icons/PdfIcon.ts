// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const PdfIcon = /* @__PURE__ */ icon('PdfIcon', 24, [
  { d: 'M6 3h8l4 4v14h-12zM14 3v4h4', stroke: '#3c3c3c', strokeWidth: 2 },
  { d: 'M9 17c3-1 4-4 3.5-6.5M9.5 13.5c2.5 0 4.5 1 5.5 3', stroke: '#f00', strokeWidth: 2 },
])
