// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const ReplayIcon = /* @__PURE__ */ icon('ReplayIcon', 24, [
  { d: 'M4.5 12c0 3.58 2.52 6.66 6.03 7.36c3.51 .7 7.03-1.17 8.4-4.48c1.37-3.3 .21-7.12-2.76-9.11c-2.97-1.99-6.94-1.6-9.47 .93l-2.7 2.3M4 4v5h5', stroke: '#3c3c3c', strokeWidth: 2 },
])
