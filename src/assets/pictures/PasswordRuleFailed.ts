// Drawn by art/build.ts: change the drawing there.
import { picture } from '../drawing'

export const PasswordRuleFailed = /* @__PURE__ */ picture('PasswordRuleFailed', [20, 20], [
  { d: 'M10 0c5.52 0 10 4.48 10 10c0 5.52-4.48 10-10 10c-5.52 0-10-4.48-10-10c0-5.52 4.48-10 10-10z', fill: '#ffeded' },
  { d: 'M7 7l6 6M13 7l-6 6', stroke: '#f00', strokeWidth: 2 },
])
