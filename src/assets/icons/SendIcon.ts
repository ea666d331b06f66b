// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const SendIcon = /* @__PURE__ */ icon('SendIcon', 24, [
  { d: 'M21 3l-18 7l7 4l4 7z', stroke: '#3c3c3c', strokeWidth: 2 },
  { d: 'M10 14l4.5-4.5', stroke: '#f00', strokeWidth: 2 },
])
