// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const PhoneIcon = /* @__PURE__ */ icon('PhoneIcon', 24, [
  { d: 'M6.5 3.5h3l1.5 4.5l-2 1.5c1.1 2.44 3.06 4.4 5.5 5.5l1.5-2l4.5 1.5v3c0 1.1-.9 2-2 2c-7.52-.49-13.51-6.48-14-14c0-1.1 .9-2 2-2z', stroke: '#3c3c3c', strokeWidth: 2 },
  { d: 'M15 4c2.76 0 5 2.24 5 5', stroke: '#f00', strokeWidth: 2 },
])
