// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const HomeIcon = /* @__PURE__ */ icon('HomeIcon', 24, [
  { d: 'M4 11.5l8-7l8 7v8.5h-16z', stroke: '#3c3c3c', strokeWidth: 2 },
  { d: 'M10 20v-5h4v5', stroke: '#f00', strokeWidth: 2 },
])
