// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const CalendarIcon = /* @__PURE__ */ icon('CalendarIcon', 24, [
  { d: 'M6 5h12c1.66 0 3 1.34 3 3v10c0 1.66-1.34 3-3 3h-12c-1.66 0-3-1.34-3-3v-10c0-1.66 1.34-3 3-3zM8 3v4M16 3v4', stroke: '#3c3c3c', strokeWidth: 2 },
  { d: 'M3 10.5h18', stroke: '#f00', strokeWidth: 2 },
])
