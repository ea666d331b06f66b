// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

/**
 * Three rounded grey squares, each 6 units wide, fill three corners, and red marks scatter over
 * the fourth. There, 'v.1' is a tiny stroke standing for a dot.
 */
export const QrCodeIcon = /* @__PURE__ */ icon('QrCodeIcon', 24, [
  { d: 'M5 4h4c.55 0 1 .45 1 1v4c0 .55-.45 1-1 1h-4c-.55 0-1-.45-1-1v-4c0-.55 .45-1 1-1zM15 4h4c.55 0 1 .45 1 1v4c0 .55-.45 1-1 1h-4c-.55 0-1-.45-1-1v-4c0-.55 .45-1 1-1zM5 14h4c.55 0 1 .45 1 1v4c0 .55-.45 1-1 1h-4c-.55 0-1-.45-1-1v-4c0-.55 .45-1 1-1z', stroke: '#3c3c3c', strokeWidth: 2 },
  { d: 'M14 14h2v2M20 14v.1M14 20h2M20 17.5v2.5', stroke: '#f00', strokeWidth: 2 },
])
