// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const NotificationIcon = /* @__PURE__ */ icon('NotificationIcon', 24, [
  { d: 'M6 10c0-3.31 2.69-6 6-6c3.31 0 6 2.69 6 6v5l2 2h-16l2-2z', stroke: '#3c3c3c', strokeWidth: 2 },
  { d: 'M10 20h4', stroke: '#f00', strokeWidth: 2 },
])
