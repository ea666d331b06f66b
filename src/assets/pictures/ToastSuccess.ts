// Drawn by art/build.ts: change the drawing there.
import { picture } from '../drawing'

export const ToastSuccess = /* @__PURE__ */ picture('ToastSuccess', [20, 20], [
  { d: 'M10 0c5.52 0 10 4.48 10 10c0 5.52-4.48 10-10 10c-5.52 0-10-4.48-10-10c0-5.52 4.48-10 10-10z', fill: '#33c733' },
  { d: 'M5.8 10.2l2.9 2.9l5.5-5.7', stroke: '#fff', strokeWidth: 2.2 },
])
