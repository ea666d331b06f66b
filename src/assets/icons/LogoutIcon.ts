// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const LogoutIcon = /* @__PURE__ */ icon('LogoutIcon', 24, [
  { d: 'M14 4h-8c-1.1 0-2 .9-2 2v12c0 1.1 .9 2 2 2h8', stroke: '#3c3c3c', strokeWidth: 2 },
  { d: 'M10 12h11M17.5 8.5l3.5 3.5l-3.5 3.5', stroke: '#f00', strokeWidth: 2 },
])
