// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const MailIcon = /* @__PURE__ */ icon('MailIcon', 24, [
  { d: 'M6 5h12c1.66 0 3 1.34 3 3v8c0 1.66-1.34 3-3 3h-12c-1.66 0-3-1.34-3-3v-8c0-1.66 1.34-3 3-3z', stroke: '#3c3c3c', strokeWidth: 2 },
  { d: 'M4 8l8 5.5l8-5.5', stroke: '#f00', strokeWidth: 2 },
])
