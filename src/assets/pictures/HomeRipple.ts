// Drawn by art/build.ts: change the drawing there.
import { picture } from '../drawing'

export const HomeRipple = /* @__PURE__ */ picture('HomeRipple', [160, 160], [
  { d: 'M80 0c44.2 0 80 35.8 80 80c0 44.2-35.8 80-80 80c-44.2 0-80-35.8-80-80c0-44.2 35.8-80 80-80z', fill: '#fff', opacity: 0.35 },
  { d: 'M80 21c32.6 0 59 26.4 59 59c0 32.6-26.4 59-59 59c-32.6 0-59-26.4-59-59c0-32.6 26.4-59 59-59z', fill: '#fff', opacity: 0.5 },
])
