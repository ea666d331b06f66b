// Drawn by art/build.ts: change the drawing there.
import { picture } from '../drawing'

export const PasswordRuleNeutral = /* @__PURE__ */ picture('PasswordRuleNeutral', [20, 20], [
  { d: 'M10 0c5.52 0 10 4.48 10 10c0 5.52-4.48 10-10 10c-5.52 0-10-4.48-10-10c0-5.52 4.48-10 10-10z', fill: '#f0f0f0' },
  { d: 'M10 7c1.66 0 3 1.34 3 3c0 1.66-1.34 3-3 3c-1.66 0-3-1.34-3-3c0-1.66 1.34-3 3-3z', fill: '#c2c2c2' },
])
