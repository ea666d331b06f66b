// Drawn by art/build.ts: change the drawing there.
import { picture } from '../drawing'

/**
 * Draws a white key on a grey disc: a ring at the left, a shaft running right from its rim, and
 * two teeth hanging below the shaft.
 */
export const PasskeyUnbound = /* @__PURE__ */ picture('PasskeyUnbound', [15, 15], [
  { d: 'M7.5 0c4.14 0 7.5 3.36 7.5 7.5c0 4.14-3.36 7.5-7.5 7.5c-4.14 0-7.5-3.36-7.5-7.5c0-4.14 3.36-7.5 7.5-7.5z', fill: '#979797' },
  { d: 'M5.4 5.6c1.05 0 1.9 .85 1.9 1.9c0 1.05-.85 1.9-1.9 1.9c-1.05 0-1.9-.85-1.9-1.9c0-1.05 .85-1.9 1.9-1.9zM7.3 7.5h4.5M10 7.5v1.9M11.8 7.5v1.4', stroke: '#fff', strokeWidth: 1.5 },
])
