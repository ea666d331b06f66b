// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const ContactIcon = /* @__PURE__ */ icon('ContactIcon', 24, [
  { d: 'M4 5h16c.55 0 1 .45 1 1v10c0 .55-.45 1-1 1h-8l-5 4v-4h-3c-.55 0-1-.45-1-1v-10c0-.55 .45-1 1-1z', stroke: '#3c3c3c', strokeWidth: 2 },
  { d: 'M8 11h.1M12 11h.1M16 11h.1', stroke: '#f00', strokeWidth: 2 },
])
