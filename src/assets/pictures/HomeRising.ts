// Drawn by art/build.ts: change the drawing there.
import { picture } from '../drawing'

export const HomeRising = /* @__PURE__ */ picture('HomeRising', [390, 844], [
  { d: 'M44 120v90M330 60v130M120 330v60M356 400v110M70 560v130M268 640v70M190 760v50M310 250v40', stroke: '#fff', strokeWidth: 4, opacity: 0.55 },
], 'cover')
