// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const RefreshIcon = /* @__PURE__ */ icon('RefreshIcon', 24, [
  { d: 'M19.5 12c0 3.58-2.52 6.66-6.03 7.36c-3.51 .7-7.03-1.17-8.4-4.48c-1.37-3.3-.21-7.12 2.76-9.11c2.97-1.99 6.94-1.6 9.47 .93l2.7 2.3M20 4v5h-5', stroke: '#3c3c3c', strokeWidth: 2 },
])
