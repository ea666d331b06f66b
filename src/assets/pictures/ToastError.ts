// Drawn by art/build.ts: change the drawing there.
import { picture } from '../drawing'

export const ToastError = /* @__PURE__ */ picture('ToastError', [20, 20], [
  { d: 'M10 0c5.52 0 10 4.48 10 10c0 5.52-4.48 10-10 10c-5.52 0-10-4.48-10-10c0-5.52 4.48-10 10-10z', fill: '#f00' },
  { d: 'M10 5.5v5M10 14.2v.01', stroke: '#fff', strokeWidth: 2.2 },
])
