// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const WorkIcon = /* @__PURE__ */ icon('WorkIcon', 24, [
  { d: 'M6 7h12c1.66 0 3 1.34 3 3v7c0 1.66-1.34 3-3 3h-12c-1.66 0-3-1.34-3-3v-7c0-1.66 1.34-3 3-3zM9 7v-2c0-.55 .45-1 1-1h4c.55 0 1 .45 1 1v2', stroke: '#3c3c3c', strokeWidth: 2 },
  { d: 'M3 12.5h18M12 12v2', stroke: '#f00', strokeWidth: 2 },
])
