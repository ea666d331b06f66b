// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const PersonIcon = /* @__PURE__ */ icon('PersonIcon', 24, [
  { d: 'M12 4c2.21 0 4 1.79 4 4c0 2.21-1.79 4-4 4c-2.21 0-4-1.79-4-4c0-2.21 1.79-4 4-4zM4 20.5c0-4 3-6 8-6c5 0 8 2 8 6', stroke: '#3c3c3c', strokeWidth: 2 },
  { d: 'M9.5 19h5', stroke: '#f00', strokeWidth: 2 },
])
