// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const SearchIcon = /* @__PURE__ */ icon('SearchIcon', 24, [
  { d: 'M10.5 4c3.59 0 6.5 2.91 6.5 6.5c0 3.59-2.91 6.5-6.5 6.5c-3.59 0-6.5-2.91-6.5-6.5c0-3.59 2.91-6.5 6.5-6.5z', stroke: '#3c3c3c', strokeWidth: 2 },
  { d: 'M15.5 15.5l5 5', stroke: '#f00', strokeWidth: 2 },
])
