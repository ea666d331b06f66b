// Drawn by art/build.ts: change the drawing there.
import { icon } from '../drawing'

export const PinIcon = /* @__PURE__ */ icon('PinIcon', 24, [
  { d: 'M12 23c0 0 8-7.5 8-13.5c0-4.42-3.58-8-8-8c-4.42 0-8 3.58-8 8c0 6 8 13.5 8 13.5zM12 6.5c1.66 0 3 1.34 3 3c0 1.66-1.34 3-3 3c-1.66 0-3-1.34-3-3c0-1.66 1.34-3 3-3z', fill: '#f00' },
])
