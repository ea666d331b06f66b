// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const LockIcon = /* @__PURE__ */ icon('LockIcon', 24, [
  { d: 'M8 11h8c1.66 0 3 1.34 3 3v4c0 1.66-1.34 3-3 3h-8c-1.66 0-3-1.34-3-3v-4c0-1.66 1.34-3 3-3zM8 11v-3c0-2.21 1.79-4 4-4c2.21 0 4 1.79 4 4v3', stroke: '#3c3c3c', strokeWidth: 2 },
  { d: 'M12 15v2', stroke: '#f00', strokeWidth: 2 },
])
